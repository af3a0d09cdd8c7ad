import {checkShouldStartLoadingWithRequestForTrustedContent} from '@/core/browser/links/loadGuards'
import {WebView} from '@/platform/webView'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {type MarkdownSource, makeMarkdownPage} from './markdownPage'

/** Markdown as a page in the colours of the theme. */
export function MarkdownInWebView({minHeight = 200, ...source}: MarkdownSource & {minHeight?: number}) {
  const colors = useThemeColors()
  return (
    <WebView
      style={{flex: 1, minHeight, backgroundColor: colors['neutral-bg-1']}}
      source={{html: makeMarkdownPage(source, colors), baseUrl: ''}}
      originWhitelist={['*']}
      nestedScrollEnabled
      webviewDebuggingEnabled={false}
      cacheEnabled={false}
      pullToRefreshEnabled={false}
      textInteractionEnabled={false}
      onShouldStartLoadWithRequest={mayLoad}
    />
  )
}

/** A web page loads in place of the text. A link into an app opens only when the person says so. */
function mayLoad(request: {url: string}): boolean {
  return /^(https?|about):/i.test(request.url) || checkShouldStartLoadingWithRequestForTrustedContent(request)
}
