export {FrameView as WebView} from './FrameView'
export type {PageMessage, PageState, WebViewHandle, WebViewProps} from './WebViewProps'
