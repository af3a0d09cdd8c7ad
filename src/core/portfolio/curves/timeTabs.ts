import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'

dayjs.extend(utc)

export type TimeTabKey = '24h' | '1W' | '1M' | '1Y'

/** From and to, in seconds since the epoch. */
export type TimeRange = readonly [from: number, to: number]

const today = dayjs.utc().startOf('day')

/** The periods of a price chart. */
export const TIME_TAB_LIST: readonly {key: TimeTabKey; label: string; value: TimeRange}[] = [
  {key: '24h', label: '24h', value: [0, today.unix()]},
  {key: '1W', label: '1 Week', value: [today.subtract(7, 'day').unix(), today.unix()]},
  {key: '1M', label: '1 Month', value: [today.subtract(1, 'month').unix(), today.unix()]},
  {key: '1Y', label: '1 Year', value: [today.subtract(1, 'year').unix(), today.unix()]},
]

/** These reach up to the present. The others are cut from the list of daily prices. */
export const REAL_TIME_TAB_LIST: readonly TimeTabKey[] = ['24h', '1W']
