import type {ViewStyle} from 'react-native'

export {SystemView as WebView} from './SystemView'
export type {PageMessage, PageStart, PageState, WebViewHandle, WebViewProps} from './WebViewProps'

/** iOS throws away the views below `display: 'none'`, and their pages with them. */
export const hiddenButAlive: ViewStyle = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  opacity: 0,
  pointerEvents: 'none',
}
