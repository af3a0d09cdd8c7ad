import type {DappRecord} from '@/core/dapps/DappRecord'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import type {BrowserSiteRecord, Sites} from '../BrowserService'
import {isWebPage} from '../links/dappLinks'

/** A site as lists show it: the wallet's record of it, and the page if it is a visit or a bookmark. */
export type SiteEntry = DappRecord & Partial<BrowserSiteRecord>

export function addressOf({url, origin}: SiteEntry): string {
  return url || origin
}

/** Each stored page, joined with the record of its site. */
export function toSiteEntries(
  {ids, entities}: Sites,
  dapps: Record<string, DappRecord>,
  isFavorite: (url: string) => boolean,
): SiteEntry[] {
  return ids.flatMap(id => {
    const page = entities[id]
    if (!page || !isWebPage(page.url)) return []
    const origin = canoicalizeDappUrl(page.url).httpOrigin
    const dapp = dapps[origin]
    const icon = dapp?.icon || dapp?.info?.logo_url || undefined
    return {...dapp, ...page, icon, origin, isFavorite: isFavorite(page.url)}
  })
}

/** With the name and logo that the directory gives the site, in place of those that its pages gave. */
export function asDescribed(site: SiteEntry): SiteEntry {
  return {...site, name: site.info?.name, icon: site.info?.logo_url}
}
