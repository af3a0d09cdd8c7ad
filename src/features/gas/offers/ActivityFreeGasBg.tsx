/*
 * Draws a bubble outline as a single SVG path, sized from the row it belongs to. The drawing is
 * larger than the row by the pointer and the border, and its negative offsets bring the body back
 * exactly over the row.
 */
import {StyleSheet} from 'react-native'
import Svg, {Path} from 'react-native-svg'

const POINTER_HEIGHT = 5
const RADIUS = 6
const BORDER = 1

interface ActivityFreeGasBgProps {
  /** Of the row that it stands behind. */
  width: number
  height: number
  borderColor?: string | undefined
  backgroundColor?: string | undefined
}

/** A speech bubble behind a row. It points up, at the gas line. */
export function ActivityFreeGasBg({width, height, borderColor, backgroundColor = 'none'}: ActivityFreeGasBgProps) {
  const top = POINTER_HEIGHT + BORDER
  const right = width + BORDER
  const bottom = top + height
  // Runs clockwise from the top left. A row of 300 by 44 gives top 6, right 301 and bottom 50,
  // with the pointer's tip at 18,1. The SVG is then 302 by 51.
  const outline = [
    `M${BORDER + RADIUS} ${top}H13L18 ${BORDER}L23 ${top}`,
    `H${right - RADIUS}q${RADIUS} 0 ${RADIUS} ${RADIUS}`,
    `V${bottom - RADIUS}q0 ${RADIUS} -${RADIUS} ${RADIUS}`,
    `H${BORDER + RADIUS}q-${RADIUS} 0 -${RADIUS} -${RADIUS}`,
    `V${top + RADIUS}q0 -${RADIUS} ${RADIUS} -${RADIUS}Z`,
  ].join('')
  return (
    <Svg aria-hidden width={right + BORDER} height={bottom + BORDER} style={styles.bubble}>
      <Path d={outline} stroke={borderColor} strokeWidth={BORDER} fill={backgroundColor} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  bubble: {position: 'absolute', left: -BORDER, top: -POINTER_HEIGHT - BORDER, pointerEvents: 'none'},
})
