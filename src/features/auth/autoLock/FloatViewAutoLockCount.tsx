import {Dimensions, StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {NEED_DEVSETTINGBLOCKS} from '@/core/foundation/config/buildFlags'
import {useFloatingView} from '@/core/lock/hooks/floatingView'
import {Text} from '@/ui/components/Text'
import {AppLogo} from '@/ui/icons/AppLogo'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {useAutoLockCountDown} from './useAutoLockCountDown'

const MAX_OFFSET = Dimensions.get('window').height / 2 - 50
const WIDTH = 240
const HANDLE = 60

/** For developers: how long the wallet stays open, at the edge of the screen. Mounted once at the root. */
export function FloatViewAutoLockCount() {
  const {shouldShow} = useFloatingView()
  return NEED_DEVSETTINGBLOCKS && shouldShow ? <Countdown /> : null
}

function Countdown() {
  const {styles} = useThemeStyles(getStyles)
  const {collapsed, toggleCollapsed} = useFloatingView()
  const {countDownText, textColor} = useAutoLockCountDown()
  const offset = useSharedValue(0)
  const offsetAtStart = useSharedValue(0)

  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd(() => toggleCollapsed())
  const pan = Gesture.Pan()
    .minDistance(5)
    .onStart(() => offsetAtStart.set(offset.get()))
    .onUpdate(({translationY}) => {
      offset.set(Math.min(Math.max(offsetAtStart.get() + translationY, -MAX_OFFSET), MAX_OFFSET))
    })
  const dragged = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}))

  return (
    <View style={[styles.area, {right: collapsed ? HANDLE - WIDTH : 0}]}>
      <Animated.View style={[styles.row, dragged]}>
        <GestureDetector gesture={Gesture.Race(tap, pan)}>
          <View role="button" aria-label="Auto-lock countdown" aria-expanded={!collapsed} style={styles.handle}>
            <View style={[StyleSheet.absoluteFill, styles.handleColor]} />
            <View>
              <AppLogo size={48} />
            </View>
          </View>
        </GestureDetector>
        <View style={styles.panel}>
          <Text style={styles.label}>
            {countDownText ? 'Auto Lock after ' : ''}
            <Text style={{color: textColor, fontWeight: '600'}}>{countDownText || 'Time Reached'}</Text>
          </Text>
        </View>
      </Animated.View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  area: {position: 'absolute', top: 100, width: WIDTH, height: HANDLE, zIndex: 999, pointerEvents: 'box-none'},
  row: {flexDirection: 'row', height: '100%', pointerEvents: 'box-none'},
  handle: {
    width: HANDLE,
    height: HANDLE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: HANDLE,
    borderBottomLeftRadius: HANDLE,
  },
  handleColor: {backgroundColor: colors['blue-default'], opacity: 0.9},
  panel: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    pointerEvents: 'none',
  },
  label: {fontSize: 14, color: 'rgba(255, 255, 255, 0.8)'},
}))
