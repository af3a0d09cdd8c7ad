import {Dimensions} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {screenHeight} from '@/platform/screenHeight'
import {mapSizes} from './useSafeAndroidBottomSizes'

/** What each size leaves of the window and of the screen below the system's top bar. */
export function useSafeOffTop<Name extends string>(sizes: Readonly<Record<Name, number>>) {
  const {top} = useSafeAreaInsets()
  return {
    topValue: top,
    offWindow: mapSizes(sizes, size => Dimensions.get('window').height - top - size),
    offScreen: mapSizes(sizes, size => screenHeight() - top - size),
  }
}
