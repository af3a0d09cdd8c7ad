import {useId} from 'react'
import {StyleSheet} from 'react-native'
import Animated from 'react-native-reanimated'
import Svg, {Defs, RadialGradient, Rect, Stop} from 'react-native-svg'
import {useTheme2024} from '../theme/useTheme2024'

interface TrendBackdropProps {
  isLoss: boolean
  height: number
  /** Fades it out. */
  isHidden?: boolean
}

/** A glow behind the top of a screen: green on a day of gain, red on a day of loss. */
export function TrendBackdrop({isLoss, height, isHidden}: TrendBackdropProps) {
  const {colors2024, isLight} = useTheme2024()
  const id = useId()
  const color = colors2024[isLoss ? 'red-default' : 'green-default']
  const strength = isLight ? 0.26 : 0.22
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[styles.layer, fading, {opacity: isHidden ? 0 : 1}]}>
      <Svg width="100%" height={height} viewBox="0 0 100 100" preserveAspectRatio="none">
        <Defs>
          <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={80} cy={-20} r={120}>
            <Stop offset={0} stopColor={color} stopOpacity={strength} />
            <Stop offset={0.6} stopColor={color} stopOpacity={strength / 3.5} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={100} height={100} fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  )
}

const fading = {transitionProperty: 'opacity', transitionDuration: 100} as const

const styles = StyleSheet.create({
  layer: {position: 'absolute', top: 0, left: 0, right: 0},
})
