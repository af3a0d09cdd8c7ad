/*
 * Adds the insets of the safe area to the app's own header height; it needs a `SafeAreaProvider`
 * above the caller.
 */
import {Dimensions} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {osName} from '@/platform/os'
import {ScreenLayouts} from '../layouts'

/** Screen sizes that leave room for the system's own bars. */
export function useSafeSizes() {
  const {top, bottom} = useSafeAreaInsets()
  // With a top inset of 40, a screen 800 high gives 760 for `safeOffScreenTop`, and
  // `safeOffHeader` is the header height plus 40.
  return {
    safeTop: top,
    headerHeight: ScreenLayouts.headerAreaHeight,
    safeOffHeader: ScreenLayouts.headerAreaHeight + top,
    safeOffScreenTop: Dimensions.get('screen').height - top,
    safeOffBottom: bottom,
    systembarOffsetBottom: bottom,
    androidOnlyBottomOffset: osName() === 'android' ? bottom : 0,
  }
}
