import {PixelRatio, type View} from 'react-native'
import {captureRef} from 'react-native-view-shot'
import {osName} from '../os'

export function takeViewShot(view: View, width: number): Promise<string | undefined> {
  // Android counts pixels here, iOS points.
  const scale = osName() === 'android' ? PixelRatio.get() : 1
  const height = (width * view.offsetHeight) / view.offsetWidth
  const size = {width: Math.round(width * scale), height: Math.round(height * scale)}
  return captureRef(view, {format: 'jpg', quality: 0.2, result: 'data-uri', ...size})
}
