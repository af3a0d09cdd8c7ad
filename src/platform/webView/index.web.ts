/*
 * Gives browsers `FrameView` as their web view, and the style that hides it.
 */
import type {ViewStyle} from 'react-native'

export {FrameView as WebView} from './FrameView'
export type {PageMessage, PageStart, PageState, WebViewHandle, WebViewProps} from './WebViewProps'

export const hiddenButAlive: ViewStyle = {display: 'none'}
