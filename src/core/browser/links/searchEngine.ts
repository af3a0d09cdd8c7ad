import {safeParseURL} from '@/core/foundation/format/safeParse'
import {settings} from '@/platform/settings'
import {isStorablePage, isWebPage} from './dappLinks'

const SEARCH_ORIGIN = safeParseURL(settings.FERNO_SEARCH_URL)?.origin ?? 'https://www.google.com'

const endings = (prefix: string, countries: string) => countries.split(' ').map(country => prefix + country)

/** What follows "google." in the main host and in that of each country. */
const HOST_ENDINGS = new Set([
  'com',
  'cat',
  ...endings('', 'ad ae al am as at az ba be bf bg bi bj bs bt by ca cd cf cg ch ci cl cm cn cv cz de dj dk dm dz ee'),
  ...endings('', 'es fi fm fr ga ge gg gl gm gp gr gy hn hr ht hu ie im iq is it je jo kg ki kz la li lk lt lu lv md'),
  ...endings('', 'me mg mk ml mn ms mu mv mw ne nl no nr nu pl pn ps pt ro rs ru rw sc se sh si sk sm sn so sr st td'),
  ...endings('', 'tg tk tl tm tn to tt vg vu ws'),
  ...endings('co.', 'ao bw ck cr id il in jp ke kr ls ma mz nz th tz ug uk uz ve vi za zm zw'),
  ...endings('com.', 'af ag ai ar au bd bh bn bo br bz co cu cy do ec eg et fj gh gi gt hk jm kh kw lb ly mm mt mx'),
  ...endings('com.', 'my na nf ng ni np om pa pe pg ph pk pr py qa sa sb sg sl sv tj tr tw ua uy vc vn'),
])

export function searchPageOf(words: string): string {
  return `${SEARCH_ORIGIN}/search?q=${encodeURIComponent(words)}`
}

/** Also true for the search engine that the build settings put in its place. */
export function isGoogle(url?: string): boolean {
  if (safeParseURL(url)?.origin === SEARCH_ORIGIN) return true
  const [, ending = ''] = /^(?:www\.)?google\.(.+)$/.exec(safeParseURL(url)?.hostname ?? '') ?? []
  return HOST_ENDINGS.has(ending)
}

/** What the address bar holds when it is opened for typing. An address of megabytes would freeze the field. */
export function getEditableAddress(url: string): string {
  return isGoogle(url) || !isStorablePage(url) ? getAddressBarTitle(url) : url
}

/** The host, or the words of a web search. Words with a dot are not shown: they could pass for the page's host. */
export function getAddressBarTitle(url = ''): string {
  const parsed = safeParseURL(url)
  if (!parsed) return url
  // A page can write any site's name into the rest of an "about:" or "blob:" address.
  if (!isWebPage(parsed.href)) return parsed.protocol === 'about:' ? 'about:blank' : parsed.protocol
  const words = isGoogle(url) && parsed.pathname === '/search' ? new URLSearchParams(parsed.search).get('q') : null
  return words && !words.includes('.') ? words : parsed.hostname
}
