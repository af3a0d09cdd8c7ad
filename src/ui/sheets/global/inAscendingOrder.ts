import type {SnapPoints} from '@/core/foundation/sheets/GlobalSheetCreateParams'

/**
 * The sheet component needs its heights in ascending order, while the tables name the opening height first. `indexOf`
 * finds a table's height among the sorted ones.
 */
export function inAscendingOrder(snapPoints: SnapPoints) {
  const order = snapPoints.map((_, index) => index)
  if (snapPoints.every(height => typeof height === 'number')) {
    order.sort((a, b) => Number(snapPoints[a]) - Number(snapPoints[b]))
  }
  return {
    sorted: order.flatMap(index => snapPoints[index] ?? []),
    indexOf: (index: number) => Math.max(0, order.indexOf(index)),
  }
}
