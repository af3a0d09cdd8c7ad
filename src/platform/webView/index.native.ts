export {SystemView as WebView} from './SystemView'
export type {PageMessage, PageState, WebViewHandle, WebViewProps} from './WebViewProps'
