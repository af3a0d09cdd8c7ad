import {reportError} from '@/platform/crashReports'
import {closeBrowserTab, openBrowserTab} from '@/platform/links'
import {withHttp} from './typedAddress'

/** Shows a page in the system's browser tab over the app, and does not wait until it is closed. */
export async function openInAppBrowser(url?: string, query?: Record<string, string>): Promise<void> {
  if (!url) return
  const address = query ? withQuery(withHttp(url), {...query, inVelkorApp: 'true'}) : withHttp(url)
  // A phone rejects when there is no tab to close.
  await closeBrowserTab().catch(() => {})
  openBrowserTab(address).catch(reportError)
}

function withQuery(address: string, query: Record<string, string>): string {
  const url = new URL(address)
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value)
  return url.href
}
