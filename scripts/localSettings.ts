/*
 * Turns the addresses of a running local network into settings for the app. Services get the
 * network's own addresses or paths below them, and the website and store pages all lie under
 * `staticUrl`.
 */
import type {LocalNetwork} from '../local-network/startLocalNetwork'
import type {Settings} from './settings'

/** Settings that lead the app to a local network. */
export function localSettings({apiUrl, testnetApiUrl, staticUrl, searchUrl}: LocalNetwork): Partial<Settings> {
  // The media domain is a bare host name: scheme, port and path are dropped. `staticUrl` must be
  // an absolute address, or `new URL` throws.
  return {
    FERNO_API_URL: apiUrl,
    FERNO_TESTNET_API_URL: testnetApiUrl,
    FERNO_STATIC_URL: staticUrl,
    FERNO_SAFE_SERVICE_URL: `${apiUrl}/safe-service`,
    FERNO_SEARCH_URL: searchUrl,
    FERNO_MEDIA_DOMAIN: new URL(staticUrl).hostname,
    FERNO_WEBSITE_URL: `${staticUrl}/site`,
    FERNO_TWITTER_URL: `${staticUrl}/site/social`,
    FERNO_COMMUNITY_URL: `${staticUrl}/site/community`,
    FERNO_DOWNLOAD_PAGE_URL: `${staticUrl}/site/download`,
    FERNO_DOWNLOAD_HOST_URL: staticUrl,
    FERNO_ANDROID_STORE_URL: `${staticUrl}/stores/details`,
    FERNO_IOS_STORE_URL: `${staticUrl}/stores/details`,
    FERNO_ANDROID_STORE_LOOKUP_URL: `${staticUrl}/stores/details`,
    FERNO_IOS_STORE_LOOKUP_URL: `${staticUrl}/stores/lookup`,
  }
}

/** Settings of a build with everything for developers switched on. */
export const INTERNAL_BUILD = {
  FERNO_NON_PUBLIC: 'true',
  FERNO_BUILD_CHANNEL: 'selfhost-reg',
} satisfies Partial<Settings>
