/*
 * Measures the heights of screen, window and system bars at the moment of the call, so a caller
 * has to ask again after a rotation.
 */
import {Dimensions, StatusBar} from 'react-native'
import {osName} from '@/platform/os'
import {screenHeight} from '@/platform/screenHeight'

const USUAL_STATUS_BAR = 24

/**
 * Android's system bar is what the other two leave of the screen: 900 - 828 - 24 = 48.
 */
export function getVerticalLayoutHeights() {
  const windowHeight = Dimensions.get('window').height
  const statusbarHeight = StatusBar.currentHeight ?? USUAL_STATUS_BAR
  return {
    screenHeight: screenHeight(),
    windowHeight,
    statusbarHeight,
    androidSystembarHeight: osName() === 'android' ? screenHeight() - windowHeight - statusbarHeight : 0,
  }
}
