import type {LocalNetwork} from '../local-network/startLocalNetwork'
import type {Settings} from './settings'

/** Settings that lead the app to a local network. */
export function localSettings({apiUrl, testnetApiUrl, staticUrl}: LocalNetwork): Partial<Settings> {
  return {
    FERNO_API_URL: apiUrl,
    FERNO_TESTNET_API_URL: testnetApiUrl,
    FERNO_STATIC_URL: staticUrl,
    FERNO_MEDIA_DOMAIN: new URL(staticUrl).hostname,
    FERNO_WEBSITE_URL: `${staticUrl}/site`,
  }
}
