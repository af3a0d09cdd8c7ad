import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'
import type {TextKey} from '@/i18n'

dayjs.extend(utc)

export type TimeTabKey = '24h' | '1W' | '1M' | '1Y'

/** From and to, in seconds since the epoch. */
export type TimeRange = readonly [from: number, to: number]

/** The periods of a price chart. */
export const TIME_TAB_LIST: readonly {key: TimeTabKey; label: TextKey}[] = [
  {key: '24h', label: 'global.24h'},
  {key: '1W', label: 'page.tokenDetail.period.week'},
  {key: '1M', label: 'page.tokenDetail.period.month'},
  {key: '1Y', label: 'page.tokenDetail.period.year'},
]

const DAILY_TABS: Partial<Record<TimeTabKey, 'month' | 'year'>> = {'1M': 'month', '1Y': 'year'}

/** What to cut from the list of daily prices. The shorter periods have curves of their own, up to the present. */
export function dailyRange(tab: TimeTabKey): TimeRange | undefined {
  const unit = DAILY_TABS[tab]
  const today = dayjs.utc().startOf('day')
  return unit && [today.subtract(1, unit).unix(), today.unix()]
}
