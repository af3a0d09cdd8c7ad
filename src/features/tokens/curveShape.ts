import {area, curveCatmullRom, line} from 'd3-shape'

export type Spot = [x: number, y: number]

interface CurveShape {
  /** Where each value is drawn. */
  spots: Spot[]
  /** SVG paths: the curve, and the space under it. */
  stroke: string
  fill: string
}

/** Room above and below for the crosshair, and for the swing of the smoothed line. */
const INSET = 10

/** Spreads the values evenly over the width, the highest at the top. */
export function curveShape(values: readonly number[], width: number, height: number): CurveShape {
  const lowest = Math.min(...values)
  const span = Math.max(...values) - lowest
  // A flat curve lies in the middle, unless it is at zero.
  const levelOf = (value: number) => (span ? (value - lowest) / span : value ? 0.5 : 0)
  const yOf = (value: number) => height - INSET - levelOf(value) * (height - 2 * INSET)
  const spots = values.map(
    (value, index): Spot => [width * (values.length > 1 ? index / (values.length - 1) : 1), yOf(value)],
  )
  // One value alone is drawn as a level line up to its spot.
  const drawn =
    spots.length === 1
      ? spots.flatMap(([x, y]): Spot[] => [
          [0, y],
          [x, y],
        ])
      : spots
  return {
    spots,
    stroke: line().curve(curveCatmullRom)(drawn) ?? '',
    fill: area().y0(height).curve(curveCatmullRom)(drawn) ?? '',
  }
}
