import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import type {SharedValue} from 'react-native-reanimated'
import type {ChartPoint} from '@/core/portfolio/curves/ChartPoint'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NOT_TOUCHED} from './curve/CurveCursor'
import {CurveLine} from './curve/CurveLine'
import {CurveLoader} from './curve/CurveLoader'
import {EmptyCurve} from './curve/EmptyCurve'

interface CurveAreaProps {
  points: readonly ChartPoint[]
  loading: boolean
  /** Without points, the failure is drawn in place of the empty picture. */
  hasFailed: boolean
  onRetry: () => unknown
  /** For a screen that reads by itself what has failed. */
  waitsForPress?: boolean
  color: string
  /** Of the curve, and of what stands in for it, so that nothing jumps. */
  height?: number
  /** How much of the curve is uncovered, from 0 to 1. The chart moves it to 1 when it draws a curve. */
  reveal?: SharedValue<number>
}

interface CurveChartProps extends CurveAreaProps {
  /** The texts above the curve, for the point under the finger if there is one. */
  renderHeader: (touched: ChartPoint | undefined) => ReactNode
  style?: StyleProp<ViewStyle>
}

/** A price or net-worth curve that can be touched. A moving finger draws only the header again. */
export function CurveChart({renderHeader, style, ...area}: CurveChartProps) {
  const [touched, setTouched] = useState(NOT_TOUCHED)
  return (
    <View style={style}>
      {renderHeader(area.points[touched])}
      <CurveArea {...area} onTouch={setTouched} />
    </View>
  )
}

function CurveArea({
  loading,
  hasFailed,
  onRetry,
  waitsForPress,
  height = 114,
  ...line
}: CurveAreaProps & {onTouch: (index: number) => void}) {
  const {t} = useTranslation()
  if (loading) return <CurveLoader style={{height}} />
  if (hasFailed && !line.points.length)
    return <LoadFailure style={[styles.failure, {minHeight: height}]} onRetry={onRetry} waitsForPress={waitsForPress} />
  const [first, last] = [line.points[0], line.points.at(-1)]
  if (!first || !last) return <EmptyCurve height={height} />
  const label = t('component.curveChart.label', {first: first.netWorth, last: last.netWorth})
  return <CurveLine {...line} height={height} label={label} />
}

const styles = StyleSheet.create({
  failure: {justifyContent: 'center', gap: 6, padding: 0},
})
