import {safeParseURL} from '@/core/foundation/format/safeParse'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {settings} from '@/platform/settings'
import {allowLinkOpen, getAlertMessage, protocolAllowList, trustedProtocolToDeeplink} from './dappLinks'

interface LoadRequest {
  url: string
}

const TRUSTED_SITES = [settings.FERNO_WEBSITE_URL, settings.FERNO_MAKER_WEBSITE_URL].map(safeParseURL)

/** Whether the web view of a dapp may follow a link. Other apps open only when the person says so. */
export function checkShouldStartLoadingWithRequestForDappWebView({url}: LoadRequest): boolean {
  const protocol = safeParseURL(url)?.protocol ?? ''
  if (protocolAllowList.includes(protocol)) return true
  if (!trustedProtocolToDeeplink.includes(protocol)) return refuse(url, protocol)
  allowLinkOpen(url)
  return false
}

/** For texts of our own, which never lead away inside their web view: links to our sites open in the browser. */
export function checkShouldStartLoadingWithRequestForTrustedContent({url}: LoadRequest): boolean {
  const target = safeParseURL(url)
  const isOurs = target?.protocol === 'https:' && TRUSTED_SITES.some(site => site?.hostname === target.hostname)
  if (!isOurs) return refuse(url, target?.protocol ?? '')
  allowLinkOpen(url)
  return false
}

function refuse(url: string, protocol: string): boolean {
  const {needAlert, allowOpenLink, message} = getAlertMessage(protocol)
  if (needAlert) askToOpen(url, message)
  return allowOpenLink
}

let isAsking = false

/** A page can follow such links in a loop, and the questions would outlive the page. So there is one at a time. */
async function askToOpen(url: string, message: string) {
  if (isAsking) return
  isAsking = true
  const isAllowed = await showAlert({
    title: t('page.securityEngine.level.warning'),
    message,
    confirm: t('page.browser.links.allow'),
    cancel: t('page.browser.links.ignore'),
  }).finally(() => {
    isAsking = false
  })
  if (isAllowed) await openExternalUrl(url)
}
