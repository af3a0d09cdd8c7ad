/*
 * Draws a token's prices as a thin line over an area that fades out downwards, both in the colour
 * given by the caller.
 */
import {useId} from 'react'
import {StyleSheet, View} from 'react-native'
import Svg, {Defs, LinearGradient, Path, Stop} from 'react-native-svg'
import {curveShape} from '@/features/tokens/curveShape'

const [WIDTH, HEIGHT] = [90, 50]
/**
 * Stands in when there are fewer than two prices, since one point makes no line. Both values are
 * equal, so the curve is level.
 */
const FLAT = [0, 0]

/** The day's prices as a small line. */
export function TrendChartComponent({color, data}: {color: string; data?: readonly {price: number}[] | null}) {
  // Each chart needs its own gradient id, as ids are shared across a page in the browser.
  // Characters such as colons are removed because the id is used inside `url(#...)`: ":r1:" gives
  // "trendr1".
  const gradient = `trend${useId().replace(/\W/g, '')}`
  const {stroke, fill} = curveShape(data && data.length > 1 ? data.map(({price}) => price) : FLAT, WIDTH, HEIGHT)
  return (
    <View aria-hidden style={styles.box}>
      <Svg width={WIDTH} height={HEIGHT}>
        <Defs>
          <LinearGradient id={gradient} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={0} y2={HEIGHT}>
            <Stop offset={0} stopColor={color} stopOpacity={0.24} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Path d={fill} fill={`url(#${gradient})`} />
        <Path d={stroke} fill="none" stroke={color} strokeWidth={1} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  // The shape keeps room above and below its line, which the row does not need.
  box: {marginTop: -10, marginBottom: -6},
})
