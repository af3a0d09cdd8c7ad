/*
 * Answers questions about platform and window size from plain numbers, not from the device's
 * model. The size checks share `size`, so they follow rotation and resizing, but a component does
 * not render again because of them. The classes overlap: a window of 414 by 896 counts as both
 * `isIphone6Plus` and `isIphoneX`.
 */
import {Dimensions, Platform} from 'react-native'
import {initialWindowMetrics} from 'react-native-safe-area-context'
import {osName} from '@/platform/os'

/** A status bar without a notch is at most this high. */
const PLAIN_STATUS_BAR = 24

const size = () => Dimensions.get('window')
const isExactly = (width: number, height: number) => size().width === width && size().height === height

/** Size classes of the screen. Each function reads the window at the moment it is called. */
export const DeviceUtils = {
  getDeviceWidth: () => size().width,
  getDeviceHeight: () => size().height,
  isIOS: () => osName() === 'ios',
  isAndroid: () => osName() === 'android',
  // One long side is enough, so 736 by 1024 counts in either orientation.
  isIpad: () => size().width >= 1000 || size().height >= 1000,
  isLandscape: () => size().width > size().height,
  isIphone5: () => size().width === 320,
  isIphone5S: () => size().width === 320,
  isIphone6: () => size().width === 375,
  isIphone6Plus: () => size().width === 414,
  isIphone6SPlus: () => size().width === 414,
  // True only upright for a phone: 812 by 375 fails because its height is below 812.
  isIphoneX: () => size().width >= 375 && size().height >= 812,
  isIpadPortrait9_7: () => isExactly(736, 1024),
  isIpadLandscape9_7: () => isExactly(1024, 736),
  isIpadPortrait10_5: () => isExactly(834, 1112),
  isIpadLandscape10_5: () => isExactly(1112, 834),
  isIpadPortrait12_9: () => isExactly(1024, 1366),
  isIpadLandscape12_9: () => isExactly(1366, 1024),
  isSmallDevice: () => size().height < 600,
  isMediumDevice: () => size().height < 736,
  isLargeDevice: () => size().height > 736,
  // Uses the insets measured at launch, not current ones. Missing metrics count as 0, so no notch;
  // an inset of 24 is none either, while 47 is one.
  hasNotch: () => (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR,
  // Whatever does not parse as a number becomes 0: "17.5" gives 17.5, but "17.5.1" gives 0.
  getDeviceAPILevel: async () => Number(Platform.Version) || 0,
}
