/*
 * Holds the body of a developers' sheet, which shows the terms of use in the markdown web view,
 * and a hook whose callback asks for a global sheet by its name.
 */
import {createGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {MarkdownInWebView} from './MarkdownInWebView'
import {TermOfUseMarkdown} from './TermOfUseMarkdown'

/**
 * These selectors match the built-in ones, so h1 drops from 36 to 22 pixels merely by coming
 * later. `h1 + h2` is more specific than the built-in `margin: 0`.
 */
const SMALLER_HEADINGS = `
h1 { font-size: 22px; } h2 { font-size: 18px; } h3 { font-size: 16px; }
h4 { font-size: 14px; } h5 { font-size: 13px; } h6 { font-size: 12px; }
h1 + h2 { margin-top: 8px; }
p { line-height: 18px; }`

/** For developers: the markdown view with a long text. */
export function MarkdownInWebViewInner() {
  const {safeOffBottom} = useSafeSizes()
  return (
    <AutoLockView as="BottomSheetView" style={{flex: 1, paddingRight: 20, paddingBottom: safeOffBottom}}>
      <MarkdownInWebView markdown={TermOfUseMarkdown} htmlInnerStyle={SMALLER_HEADINGS} />
    </AutoLockView>
  )
}

export function useShowMarkdownInWebVIewTester() {
  return {viewMarkdownInWebView: () => void createGlobalBottomSheetModal({name: '__TEST_MARKDOWN_IN_WEBVIEW'})}
}
