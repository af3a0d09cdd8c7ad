import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import Svg, {Path} from 'react-native-svg'
import {useTheme2024} from '../theme/useTheme2024'
import {Spin} from './Spin'

/** An arc that runs along the edge of its round parent. `turnTime` is the milliseconds for one turn. */
export function Loading({turnTime = 500}: {turnTime?: number}) {
  const {colors2024} = useTheme2024()
  return (
    <View style={styles.overlay}>
      <Animated.View style={fadeIn}>
        <Spin turnTime={turnTime} style={styles.whole}>
          <Svg width="100%" height="100%" viewBox="0 0 40 40" fill="none">
            <Path
              d="M20 1a19 19 0 1 1-19 19"
              stroke={colors2024['brand-default']}
              strokeWidth={2}
              strokeLinecap="round"
            />
          </Svg>
        </Spin>
      </Animated.View>
    </View>
  )
}

const fadeIn = {
  flex: 1,
  animationName: {from: {opacity: 0}, to: {opacity: 1}},
  animationDuration: 100,
  animationTimingFunction: 'linear',
} as const

const styles = StyleSheet.create({
  overlay: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  whole: {width: '100%', height: '100%'},
})
