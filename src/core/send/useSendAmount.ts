import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ALLOWED_NUMBIC_INPUT} from '@/core/foundation/format/amounts'
import {tokenAmountBn, withinDecimals} from '@/core/trade/tokenAmounts'
import {computeMaxAmount, type Parties} from './transferGas'

interface Entry {
  /** Whole tokens. */
  text: string
  /** In place of a text: all of this balance but the gas at this price. */
  max?: Parameters<typeof computeMaxAmount>[1]
}

interface Subject {
  parties: Parties | undefined
  tokenId: string | undefined
  record: TokenItem | undefined
}

const EMPTY: Entry = {text: ''}

/** The amount of the form, typed or set by Max. It is gone with a change of the token. */
export function useSendAmount({parties, tokenId, record}: Subject) {
  const owner = [parties?.account.address, parties?.chain.id, parties?.to, tokenId?.toLowerCase()].join()
  const [held, setHeld] = useState({owner, entry: EMPTY})
  if (held.owner !== owner) setHeld({owner, entry: EMPTY})
  const {text, max} = held.owner === owner ? held.entry : EMPTY
  const enter = (entry: Entry) => setHeld({owner, entry})

  const computed = useQuery({
    queryKey: ['maxToSend', owner, max],
    queryFn: parties && max ? () => computeMaxAmount(parties, max) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const amount = computed.data?.amount ?? withinDecimals(text, record?.decimals)
  const isNumber = /\d/.test(amount)

  /** Without a price nothing is kept back. */
  function setMax(gasPrice = 0) {
    if (!record) return
    const {raw_amount_hex_str: rawBalance, decimals} = record
    if (gasPrice > 0) enter({text: '', max: {rawBalance: rawBalance || '0x0', decimals, gasPrice}})
    else enter({text: tokenAmountBn(record).toFixed()})
  }

  return {
    amount,
    reserve: computed.data?.reserve,
    /** Neither empty nor a lone point. */
    isNumber,
    isInsufficient: isNumber && record !== undefined && tokenAmountBn(record).lt(amount),
    isEstimatingGas: computed.isLoading,
    /** Given while the reserve could not be worked out. */
    retryMax: computed.isError ? computed.refetch : undefined,
    /** A text that is no decimal number changes nothing. */
    setAmount(typed: string) {
      if (typed !== amount && ALLOWED_NUMBIC_INPUT.test(typed)) enter({text: typed})
    },
    setMax,
    clearAmount: () => setHeld(now => ({...now, entry: EMPTY})),
  }
}
