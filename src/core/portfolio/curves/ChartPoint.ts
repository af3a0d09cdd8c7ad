import dayjs from 'dayjs'

/** How a value compares with the first of its curve. The texts have no sign. */
export interface Change {
  isLoss: boolean
  changePercent: string
}

/** A point of a drawn curve, with the texts that show while it is touched. */
export interface ChartPoint extends Change {
  /** US dollars. */
  value: number
  netWorth: string
  change: string
  /** Since the epoch: seconds in a net-worth curve, milliseconds in a price curve. */
  timestamp: number
  clockTimeString: string
}

/** Whatever grew from nothing counts as 100 %. */
export function changeSince(base: number, value: number): Change {
  const isLoss = value < base
  if (base === 0) return {isLoss, changePercent: value === 0 ? '0%' : '100.00%'}
  return {isLoss, changePercent: `${Math.abs(((value - base) * 100) / base).toFixed(2)}%`}
}

/** In local time. */
export function clockTime(ms: number): string {
  return dayjs(ms).format('HH:mm')
}
