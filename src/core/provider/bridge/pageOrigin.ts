import {canoicalizeDappUrl, safeGetOrigin} from '@/core/foundation/format/safeParse'

export const BLANK_PAGE = 'about:blank'
/** The app's own blank page. */
export const BLANK_FERNO_PAGE = 'about:ferno'
export const BUILTIN_SPECIAL_URLS: readonly string[] = [BLANK_PAGE, BLANK_FERNO_PAGE]

/** Under which a page that begins to load is known to the wallet. */
export function originOfLoadedPage(url: string): string {
  return BUILTIN_SPECIAL_URLS.includes(url) ? url : canoicalizeDappUrl(url).httpOrigin
}

/** On whose behalf a request is made. */
export function originOfRequest(url: string): string {
  return url === BLANK_FERNO_PAGE ? url : safeGetOrigin(url)
}
