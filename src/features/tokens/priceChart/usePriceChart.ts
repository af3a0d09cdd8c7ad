import {useEffect, useEffectEvent, useState} from 'react'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {periodChange} from '@/core/portfolio/curves/priceCurve'
import type {TimeTabKey} from '@/core/portfolio/curves/timeTabs'
import {usePriceCurve} from '@/core/portfolio/curves/usePriceCurve'
import {presentPriceText} from '@/core/portfolio/display/presentPriceText'
import {sumOf} from '@/core/portfolio/sumOf'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'

export interface PriceChartSource {
  token: Pick<DisplayedToken, '_tokenId' | 'chain' | 'amount' | 'price' | 'price_24h_change'>
  /** The holding is the token's own amount, and not the sum of `amountList`. */
  isSingleAddress?: boolean
  /** What each address holds. Without entries the chart shows only the price. */
  amountList: readonly {amount: number}[]
  /** What DeFi positions hold of the token. */
  relateDefiList?: readonly {amount: number}[]
  /** Hears whether the shown curve rises. A flat one counts as rising, as it does for its colour. */
  onUpChange?: (isUp: boolean) => void
}

type Mode = 'price' | 'holding'

export function usePriceChart({token, isSingleAddress, amountList, relateDefiList, onUpChange}: PriceChartSource) {
  const [mode, setMode] = useState<Mode>('price')
  const [tab, setTab] = useState<TimeTabKey>('24h')
  const [ready, setReady] = useState(false)

  const hasHoldings = amountList.length > 0
  const holdings = [...(isSingleAddress ? [token] : amountList), ...(relateDefiList ?? [])]
  const amount = mode === 'holding' && hasHoldings ? sumOf(holdings, holding => holding.amount).toNumber() : 1
  const {data, ...status} = usePriceCurve({tokenId: token._tokenId, serverId: token.chain, tab, amount, ready})
  useWhileInFront(status.refetch)

  const tellDirection = useEffectEvent((isUp: boolean) => onUpChange?.(isUp))
  const [first, last] = [data.list[0], data.list.at(-1)]
  const isUp = first && last ? first.value <= last.value : undefined
  useEffect(() => {
    if (isUp !== undefined) tellDirection(isUp)
  }, [isUp])

  function selectTab(key: TimeTabKey) {
    setTab(key)
    if (key !== '24h') setReady(true)
  }

  return {
    hasHoldings,
    mode,
    setMode,
    tab,
    selectTab,
    points: data.list,
    ...status,
    balance: presentPriceText(token.price * amount),
    change: periodChange(tab, data.list, token.price ? token.price_24h_change : undefined),
  }
}
