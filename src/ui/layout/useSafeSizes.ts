/*
 * Combines the current safe area insets with the fixed header height, so screens can place content
 * clear of the system's bars. With a top inset of 47, `safeOffHeader` is 56 + 47 = 103.
 * `androidOnlyBottomOffset` is 0 on other systems, so it can be added without asking for the
 * platform.
 */
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {osName} from '@/platform/os'
import {screenHeight} from '@/platform/screenHeight'
import {ScreenLayouts} from './layouts'

/** Screen sizes that leave room for the system's own bars. */
export function useSafeSizes() {
  const {top, bottom} = useSafeAreaInsets()
  return {
    safeTop: top,
    headerHeight: ScreenLayouts.headerAreaHeight,
    safeOffHeader: ScreenLayouts.headerAreaHeight + top,
    safeOffScreenTop: screenHeight() - top,
    safeOffBottom: bottom,
    systembarOffsetBottom: bottom,
    androidOnlyBottomOffset: osName() === 'android' ? bottom : 0,
  }
}
