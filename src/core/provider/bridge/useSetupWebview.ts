import {useEffect, useState} from 'react'
import {PageConnection} from './PageConnection'
import type {PageRefs, WebviewRefs} from './pageRefs'

interface SetupOptions extends Pick<WebviewRefs, 'webviewRef' | 'webviewIdRef'> {
  siteInfoRefs: Pick<PageRefs, 'urlRef' | 'titleRef' | 'iconRef'>
}

/** Lets the pages of a web view talk to the wallet. The web view calls both handlers. */
export function useSetupWebview({webviewRef, webviewIdRef, siteInfoRefs}: SetupOptions) {
  const [connection] = useState(() => new PageConnection({webviewRef, webviewIdRef, ...siteInfoRefs}))
  useEffect(() => () => connection.close(), [connection])
  return {onLoadStart: connection.onLoadStart, onMessage: connection.onMessage, close: () => connection.close()}
}
