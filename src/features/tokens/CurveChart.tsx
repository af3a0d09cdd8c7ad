import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {SharedValue} from 'react-native-reanimated'
import type {ChartPoint} from '@/core/portfolio/curves/ChartPoint'
import {CurveLoader} from './CurveLoader'
import {NOT_TOUCHED} from './curve/CurveCursor'
import {CurveLine} from './curve/CurveLine'
import {EmptyCurve} from './curve/EmptyCurve'

interface CurveAreaProps {
  points: readonly ChartPoint[]
  loading: boolean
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
export function CurveChart({renderHeader, style, points, loading, color, height, reveal}: CurveChartProps) {
  const [touched, setTouched] = useState(NOT_TOUCHED)
  return (
    <View style={style}>
      {renderHeader(points[touched])}
      <CurveArea points={points} loading={loading} color={color} height={height} reveal={reveal} onTouch={setTouched} />
    </View>
  )
}

function CurveArea({loading, height = 114, ...line}: CurveAreaProps & {onTouch: (index: number) => void}) {
  const {t} = useTranslation()
  if (loading) return <CurveLoader style={{height}} />
  const [first, last] = [line.points[0], line.points.at(-1)]
  if (!first || !last) return <EmptyCurve height={height} />
  const label = t('component.curveChart.label', {first: first.netWorth, last: last.netWorth})
  return <CurveLine {...line} height={height} label={label} />
}
