/*
 * Measures afresh at each call and subscribes to nothing, so a result that is kept goes stale when
 * the window changes.
 */
import {Dimensions, StatusBar} from 'react-native'
import {osName} from '@/platform/os'

const USUAL_STATUS_BAR = 24

export function getVerticalLayoutHeights() {
  const screenHeight = Dimensions.get('screen').height
  const windowHeight = Dimensions.get('window').height
  // React Native gives `currentHeight` on Android only; elsewhere 24 stands in.
  const statusbarHeight = StatusBar.currentHeight ?? USUAL_STATUS_BAR
  return {
    screenHeight,
    windowHeight,
    statusbarHeight,
    androidSystembarHeight: osName() === 'android' ? screenHeight - windowHeight - statusbarHeight : 0,
  }
}
