import type {ReactNode} from 'react'
import type {ViewStyle} from 'react-native'
import type {WebViewProps} from './WebViewProps'

export type {PageMessage, PageStart, PageState, WebViewHandle, WebViewProps} from './WebViewProps'

/** Hides a view while the web views inside keep their pages. The view must not be `collapsable`. */
export const hiddenButAlive: ViewStyle = {display: 'none'}

/** Shows a web page. */
export function WebView(_props: WebViewProps): ReactNode {
  throw new Error('there is no web view in Node.js')
}
