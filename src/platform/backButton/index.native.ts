import {BackHandler} from 'react-native'

export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** A keyboard's Escape key reaches an app as the back button, if at all. */
export function onEscapeKey(_close: () => boolean): () => void {
  return () => {}
}
