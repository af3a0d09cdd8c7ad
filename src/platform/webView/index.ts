import type {ReactNode} from 'react'
import type {WebViewProps} from './WebViewProps'

export type {PageMessage, PageState, WebViewHandle, WebViewProps} from './WebViewProps'

/** Shows a web page. */
export function WebView(_props: WebViewProps): ReactNode {
  throw new Error('there is no web view in Node.js')
}
