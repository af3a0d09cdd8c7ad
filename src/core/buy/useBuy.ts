import {useState} from 'react'
import {isAnswerLost} from '@/core/foundation/api/fetchBody'
import type {BuyQuoteQuery} from '@/core/foundation/api/records/buy'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ALLOWED_NUMBIC_INPUT, formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {useTradeToken} from '@/core/trade/form/useTradeToken'
import {getChainDefaultToken} from '@/core/trade/tradeTokens'
import {useBuyQuotes} from './useBuyQuotes'

interface Buyer {
  address: string | undefined
  /** Two letters, from the device's settings. No provider can be asked without it. */
  region: string | null
  /** The token that is chosen at first. */
  receiveToken?: TokenItem
}

export type BuyForm = ReturnType<typeof useBuy>

/** The form with which a token is bought for ordinary money. */
export function useBuy({address, region, receiveToken}: Buyer) {
  const [currency, setCurrency] = useState('USD')
  const [amount, setAmount] = useState('')
  const [chosen, setChosen] = useState(() => receiveToken ?? getChainDefaultToken(CHAINS_ENUM.ETH))
  const [round, setRound] = useState(0)
  // What is delivered on a chain that the wallet does not know would never show.
  const chain = useFindChain({serverId: chosen.chain})
  const {record} = useTradeToken(address, chain, chosen, {round})

  const hasAmount = Number(amount) > 0
  const question: BuyQuoteQuery | undefined =
    address && region && hasAmount && chain
      ? {
          user_addr: address,
          country_code: region,
          // In the chosen currency, despite its name.
          usd_amount: amount,
          currency_code: currency,
          receive_token_uuid: `${chosen.chain}:${chosen.id}`,
        }
      : undefined
  const offers = useBuyQuotes(question, round)
  // A refusal is an answer, and its toast tells why there is no quote.
  const hasFailed = isAnswerLost(offers.error)
  const refreshQuotes = () => setRound(count => count + 1)

  return {
    ...offers,
    question,
    currency,
    amount,
    toToken: record ?? chosen,
    noQuote: Boolean(address) && hasAmount && !offers.loading && !offers.activeQuote && !hasFailed,
    hasFailed,
    refreshQuotes,
    switchCurrency(code: string) {
      setCurrency(code)
      setAmount('')
    },
    onToTokenChange(token: TokenItem) {
      setChosen(token)
      refreshQuotes()
    },
    onPayMountChange(typed: string) {
      const text = formatSpeicalAmount(typed.replaceAll('$', ''))
      if (ALLOWED_NUMBIC_INPUT.test(text)) setAmount(text)
    },
  }
}
