import {skipToken, useQuery} from '@tanstack/react-query'
import {useAtomValue} from 'jotai'
import {useState} from 'react'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ALLOWED_NUMBIC_INPUT} from '@/core/foundation/format/amounts'
import {useRenewal} from '@/core/foundation/useRenewal'
import {isConfirmingAtom} from '@/core/signing/submit/useSubmitBatch'
import {tokenAmountBn, withinDecimals} from '@/core/trade/tokenAmounts'
import {computeMaxAmount, fetchGasList, type Parties} from './transferGas'

/** A form can stay open for hours, and gas prices move. */
const PRICE_KEPT_MS = 5 * 60_000

interface Entry {
  /** Whole tokens. */
  text: string
  /** In place of a text: all of this balance but the gas at this level. */
  max?: Max
}

interface Max {
  rawBalance: string
  decimals: number
  level: GasLevel
}

interface Subject {
  parties: Parties | undefined
  tokenId: string | undefined
  record: TokenItem | undefined
  isFocused: boolean
}

const EMPTY: Entry = {text: ''}

/** The amount of the form, typed or set by Max. It is gone with a change of the token. */
export function useSendAmount({parties, tokenId, record, isFocused}: Subject) {
  const owner = [parties?.account.address, parties?.chain.id, parties?.to, tokenId?.toLowerCase()].join()
  const [held, setHeld] = useState({owner, entry: EMPTY})
  if (held.owner !== owner) setHeld({owner, entry: EMPTY})
  const {text, max} = held.owner === owner ? held.entry : EMPTY
  const enter = (entry: Entry) => setHeld({owner, entry})

  const computed = useQuery({
    queryKey: ['maxToSend', owner, max],
    queryFn: parties && max ? () => maxOfNow(parties, max) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const isHeld = useAtomValue(isConfirmingAtom) || !isFocused || !max
  useRenewal({subject: max, maxAge: PRICE_KEPT_MS, isHeld, renew: computed.refetch})
  const amount = computed.data?.amount ?? withinDecimals(text, record?.decimals)
  const isNumber = /\d/.test(amount)

  /** Without a level that has a price nothing is kept back. */
  function setMax(level?: GasLevel) {
    if (!record) return
    const {raw_amount_hex_str: rawBalance, decimals} = record
    if (level && level.price > 0) enter({text: '', max: {rawBalance: rawBalance || '0x0', decimals, level}})
    else enter({text: tokenAmountBn(record).toFixed()})
  }

  return {
    amount,
    reserve: computed.data?.reserve,
    /** Neither empty nor a lone point. */
    isNumber,
    isInsufficient: isNumber && record !== undefined && tokenAmountBn(record).lt(amount),
    /** What Max leaves is being worked out, or worked out anew. */
    isEstimatingGas: computed.isFetching,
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

async function maxOfNow(parties: Parties, {level, ...balance}: Max) {
  const gasList = await fetchGasList(parties)
  const {price: gasPrice} = gasList.find(now => now.level === level.level) ?? level
  return computeMaxAmount(parties, {...balance, gasPrice})
}
