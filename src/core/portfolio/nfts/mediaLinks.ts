/** Whoever makes an NFT chooses its link, and would learn who holds it from a request. So only our own copies load. */

import {safeParseURL} from '@/core/foundation/format/safeParse'
import {settings} from '@/platform/settings'

const IMAGE_SUFFIX = /\.(png|jpe?g|gif|ico)$/i

/** The link, if it may be loaded. It comes back as it was parsed, so that no loader can find another host in it. */
export function getValidLink(link?: string | null, mediaDomain = settings.FERNO_MEDIA_DOMAIN): string | undefined {
  const url = safeParseURL(link)
  if (!url || !/^https?:$/.test(url.protocol)) return undefined
  return isVelkorUrl(url, mediaDomain) ? url.href : undefined
}

/** On the media domain or one of its sub-domains. */
function isVelkorUrl({hostname}: {hostname: string}, mediaDomain: string): boolean {
  return `.${hostname}`.endsWith(`.${mediaDomain.toLowerCase()}`)
}

/** The link, if it may be loaded and names a picture. */
export function checkImageLink(link?: string | null, mediaDomain?: string): string | undefined {
  return IMAGE_SUFFIX.test(link ?? '') ? getValidLink(link, mediaDomain) : undefined
}
