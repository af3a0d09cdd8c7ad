/*
 * Shows how far a page has loaded as a bar that fills from the left, for a progress between 0 and
 * 1.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Lies over the top of a page that loads. It never moves back. */
export function BrowserProgressBar({progress}: {progress: number}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Begins at 0 on each mount, so a new load needs a newly mounted bar to start over.
  const furthest = useSharedValue(0)
  // Progress of 0.3, 0.7 and then 0.5 leaves the bar at 0.7.
  useEffect(() => furthest.set(known => Math.max(known, progress)), [furthest, progress])
  // The last stretch to 1 runs a little faster than the others, in 200 ms instead of 300.
  const fill = useAnimatedStyle(() => ({
    transform: [{scaleX: withTiming(furthest.get(), {duration: furthest.get() === 1 ? 200 : 300})}],
  }))
  return (
    <View role="progressbar" aria-label={t('global.loading')} style={styles.track}>
      <Animated.View style={[styles.fill, fill]} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  track: {position: 'absolute', top: 0, width: '100%', height: 4, backgroundColor: colors2024['neutral-bg-2']},
  fill: {height: '100%', transformOrigin: 'left', backgroundColor: colors2024['brand-default']},
}))
