import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyPaymentMethod, BuyQuote, BuyQuoteQuery} from '@/core/foundation/api/records/buy'
import {largestFirst} from '@/core/foundation/lists'
import {sleep} from '@/core/foundation/sleep'

const TYPING_PAUSE_MS = 1000

export interface BuyOffer extends BuyQuote {
  /** Absent when they could not be read. */
  paymentMethod?: BuyPaymentMethod[]
}

/**
 * The providers' offers, the best first, and the one that is chosen. They belong to one question and one round: with
 * any change they are gone, and so is the person's choice among them.
 */
export function useBuyQuotes(question: BuyQuoteQuery | undefined, round: number) {
  const {
    data: quotes,
    isLoading: loading,
    error,
  } = useQuery({
    queryKey: ['buyQuotes', question, round],
    queryFn: question ? ({signal}) => readAfterPause(question, signal) : skipToken,
  })
  const [choice, setChoice] = useState<BuyOffer>()
  const activeQuote = quotes?.find(quote => quote === choice) ?? quotes?.[0]
  return {quotes, loading, error, activeQuote, chooseQuote: (quote: BuyOffer) => setChoice(quote)}
}

async function readAfterPause(question: BuyQuoteQuery, signal: AbortSignal): Promise<BuyOffer[]> {
  await sleep(TYPING_PAUSE_MS)
  if (signal.aborted) throw new Error('the question has changed')
  const {country_code, currency_code} = question
  const quotes = largestFirst(await openapi.getBuyQuote(question), quote => Number(quote.token_amount))
  const methods = await Promise.allSettled(
    quotes.map(({service_provider: {id}}) =>
      openapi.getBuyPaymentMethods({country_code, currency_code, service_provider: id}),
    ),
  )
  return quotes.map((quote, index) => {
    const read = methods[index]
    return read?.status === 'fulfilled' ? {...quote, paymentMethod: read.value} : quote
  })
}
