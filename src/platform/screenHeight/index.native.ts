import {Dimensions} from 'react-native'

/** Of the whole screen, with what lies behind the system's bars. */
export function screenHeight(): number {
  return Dimensions.get('screen').height
}
