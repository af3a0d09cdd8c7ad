import {useQuery} from '@tanstack/react-query'
import dayjs from 'dayjs'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {unixNow} from '@/core/foundation/unixNow'
import {DAY, patchCurveData, patchRecentCurve, type RecentDays} from './patchCurveData'
import {formatTokenDateCurve} from './priceCurve'
import {dailyRange, type TimeTabKey} from './timeTabs'

interface TokenKey {
  tokenId: string
  serverId: ChainServerId
}

const DAILY_PRICES_FRESH_MS = 20_000
const DAILY_PRICES_KEPT_MS = 300_000

/** The curve of one period, as the worth of `amount` tokens. Daily prices are asked for only once `ready` is set. */
export function usePriceCurve({
  tab,
  amount,
  ready,
  ...token
}: TokenKey & {tab: TimeTabKey; amount: number; ready: boolean}) {
  const recent = use24hCurveData({...token, days: tab === '24h' ? 1 : 7, amount})
  const {data: prices = [], ...daily} = useDateCurveData({...token, ready})
  const range = dailyRange(tab)
  return range ? {data: formatTokenDateCurve(range, prices, amount), ...daily} : recent
}

/** The last day or week. */
function use24hCurveData({tokenId, serverId, days, amount}: TokenKey & {days: RecentDays; amount: number}) {
  // biome-ignore lint/correctness/useHookAtTopLevel: React knows a hook with a digit after "use"; the linter does not.
  const {data, isLoading, isError, refetch} = useQuery({
    queryKey: ['tokenPriceCurve', serverId, tokenId, days],
    queryFn: async () => {
      const reply = await openapi.getTokenPriceCurve({chain_id: serverId, id: tokenId, days})
      const points = reply.map(({time_at, price}) => ({timestamp: time_at * 1000, price}))
      return {points: patchRecentCurve(points, days), until: unixNow()}
    },
  })
  return {
    data: formatTokenDateCurve([0, data?.until ?? 0], data?.points ?? [], amount),
    loading: isLoading,
    hasFailed: isError,
    refetch,
  }
}

/** One price for each day, from a year ago at the latest. */
function useDateCurveData({tokenId, serverId, ready}: TokenKey & {ready: boolean}) {
  const {data, isLoading, isError, refetch} = useQuery({
    queryKey: [`date-token-price-${tokenId}-${serverId}`],
    queryFn: async () => {
      const reply = await openapi.getTokenDatePrice({chain_id: serverId, id: tokenId})
      const points = reply.map(({date_at, price}) => ({timestamp: dayjs(date_at).valueOf(), price}))
      return patchCurveData(points, dayjs().startOf('day').subtract(1, 'year').valueOf(), DAY)
    },
    enabled: ready,
    staleTime: DAILY_PRICES_FRESH_MS,
    gcTime: DAILY_PRICES_KEPT_MS,
  })
  return {data, loading: isLoading, hasFailed: isError, refetch}
}
