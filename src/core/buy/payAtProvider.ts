import {openapi} from '@/core/foundation/api/openapi'
import type {BuyQuoteQuery} from '@/core/foundation/api/records/buy'
import {closeBrowserTab, openBrowserTab} from '@/platform/links'
import {settings} from '@/platform/settings'

/**
 * Shows the provider's own page, and ends when its tab is closed. The page leads back to the route. When the visit has
 * ended before the page is known, this rejects: the page would open over the lock too.
 */
export async function payAtProvider(
  question: BuyQuoteQuery,
  providerId: string,
  route: 'Buy' | 'MultiBuy',
  visit: AbortSignal,
) {
  // A phone rejects when there is no tab to close.
  await closeBrowserTab().catch(() => {})
  const page = openapi.getBuyWidgetUrl({
    ...question,
    service_provider: providerId,
    redirect_url: `${settings.FERNO_WEBSITE_URL}/mobile-redirect/${route}`,
  })
  await openBrowserTab(
    page.then(({url}) => {
      if (visit.aborted) throw new Error('The purchase was left')
      return url
    }),
  )
}
