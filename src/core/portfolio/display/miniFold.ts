import {sumOf} from '../sumOf'

const SHORTEST_LIST = 15
const FEWEST_FOLDED = 4
/** An item is small when it is worth less than a thousandth of its list, and less than this many US dollars. */
const HIGHEST_THRESHOLD = 1000

/**
 * The value below which the items of a long list are folded. Nothing when the list is short, or when its first small
 * value stands too near its end: so the order of the values matters.
 */
export function miniFoldThreshold(values: readonly number[]): number | undefined {
  if (values.length < SHORTEST_LIST) return undefined
  const total = sumOf(values, value => value)
  const threshold = Math.min(total.div(1000).toNumber(), HIGHEST_THRESHOLD)
  const first = values.findIndex(value => (value || 0) < threshold)
  return first >= 0 && first <= values.length - FEWEST_FOLDED ? threshold : undefined
}
