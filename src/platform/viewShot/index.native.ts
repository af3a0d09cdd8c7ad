import type {View} from 'react-native'
import {captureRef} from 'react-native-view-shot'

export function takeViewShot(view: View): Promise<string | undefined> {
  return captureRef(view, {format: 'jpg', quality: 0.2, result: 'data-uri'})
}
