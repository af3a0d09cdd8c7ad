import {requireNativeView} from 'expo'
import type {NativeSyntheticEvent, ViewProps} from 'react-native'
import type {PageState} from './WebViewProps'

interface PageHostProps extends ViewProps {
  /** The page's alerts, confirmations and prompts are dismissed unseen. */
  hidesDialogs: boolean
  /** Android: runs in every document and frame before its own scripts, unless the system's web view is too old. */
  documentStartScript?: string
  /** Android: that script is in place. */
  onReady?(): void
  /** iOS: another document has taken the place of the one on screen. */
  onPageCommitted?(event: NativeSyntheticEvent<PageState>): void
}

/** The view of modules/ferno-helper that lies around a web view. */
export const PageHost = requireNativeView<PageHostProps>('FernoHelper')
