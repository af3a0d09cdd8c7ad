import {calcPercent} from '@/core/foundation/format/numbers'

/** The change between two net worths, with its sign. Whatever grew from nothing counts as +100 %. */
export function changePercent(previous: number, present: number): string {
  if (previous) return calcPercent(previous, present)
  return present ? '+100.00%' : '+0.00%'
}
