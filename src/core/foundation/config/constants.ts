import {APP_LOGO_URI} from '@/assets/appLogo'
import {device} from '@/platform/device'
import {osName} from '@/platform/os'
import {settings} from '@/platform/settings'
import type {ChainEnum} from '../chains/Chain'

const isIos = osName() === 'ios'

export const APP_VERSIONS = {
  /** Of the application's logic: the remote API and the dated migrations go by it. */
  fromJs: '0.6.26',
  fromNative: device.appVersion,
  forSentry: device.appVersion,
  forCheckUpgrade: device.appVersion,
  buildNumber: device.buildNumber,
  forFeedback: `${device.appVersion} (${device.buildNumber})`,
} as const

const UA_NAME = 'RavovOzevov'

/** What dapp pages see behind the phone's own user agent. */
export const APP_UA_PARIALS = {
  UA_NAME,
  UA_VERSION: APP_VERSIONS.fromNative,
  UA_FULL_NAME: `${UA_NAME}/${APP_VERSIONS.fromNative} ${UA_NAME}${isIos ? 'IOS' : 'Android'}/${APP_VERSIONS.fromNative}`,
} as const

/** Marks requests that the wallet itself makes. They need no permission. */
export const INTERNAL_REQUEST_ORIGIN = `chrome-extension://${settings.FERNO_INTERNAL_ORIGIN_ID}`

export const INTERNAL_REQUEST_SESSION = {
  name: 'Ferno',
  origin: INTERNAL_REQUEST_ORIGIN,
  icon: APP_LOGO_URI,
} as const

/** Ways to cancel a pending transaction. */
export const CANCEL_TX_TYPE = {
  QUICK_CANCEL: 'QUICK_CANCEL',
  ON_CHAIN_CANCEL: 'ON_CHAIN_CANCEL',
  REMOVE_LOCAL_PENDING_TX: 'REMOVE_LOCAL_PENDING_TX',
} as const

/** Where Safe accounts are looked for, in this order. */
export const GNOSIS_SUPPORT_CHAINS: readonly ChainEnum[] = [
  'ETH',
  'BSC',
  'POLYGON',
  'GNOSIS',
  'AVAX',
  'OP',
  'ARBITRUM',
  'AURORA',
  'BASE',
  'CELO',
  'PZE',
  'ERA',
  'SCRL',
  'LINEA',
  'XLAYER',
  'MANTLE',
  'WORLD',
  'BLAST',
  'SONIC',
  'BERA',
  'INK',
  'HEMI',
  'KATANA',
]

export const INITIAL_OPENAPI_URL = settings.FERNO_API_URL
export const INITIAL_TESTNET_OPENAPI_URL = settings.FERNO_TESTNET_API_URL

export const APP_URLS = {
  PRIVACY_POLICY: settings.FERNO_PRIVACY_POLICY_URL,
  TWITTER: settings.FERNO_TWITTER_URL,
  COMMUNITY: settings.FERNO_COMMUNITY_URL,
  DOWNLOAD_PAGE: settings.FERNO_DOWNLOAD_PAGE_URL,
  STORE_URL: isIos ? settings.FERNO_IOS_STORE_URL : settings.FERNO_ANDROID_STORE_URL,
  /** Empty when the store has no page for reviews. */
  RATE_URL: isIos ? settings.FERNO_IOS_RATE_URL : settings.FERNO_ANDROID_RATE_URL,
} as const

/** Of the installed app. Debug and regression builds have ids of their own. */
export const APPLICATION_ID = device.applicationId

/** Of the app in the store. */
export const PROD_APPLICATION_ID = isIos ? settings.FERNO_IOS_APPLICATION_ID : androidProductionId(APPLICATION_ID)

export function androidProductionId(installedId: string): string {
  return installedId.replace(/\.debug$/, '').replace(/\.regression$/, '') || settings.FERNO_ANDROID_APPLICATION_ID
}

const GOOGLE_CLIENT_IDS: Record<string, string> = isIos
  ? {
      [settings.FERNO_IOS_APPLICATION_ID]: settings.FERNO_GOOGLE_CLIENT_ID_IOS,
      [`${settings.FERNO_IOS_APPLICATION_ID}.debug`]: settings.FERNO_GOOGLE_CLIENT_ID_IOS_DEBUG,
    }
  : {
      [settings.FERNO_ANDROID_APPLICATION_ID]: settings.FERNO_GOOGLE_CLIENT_ID_ANDROID,
      [`${settings.FERNO_ANDROID_APPLICATION_ID}.debug`]: settings.FERNO_GOOGLE_CLIENT_ID_ANDROID,
      [`${settings.FERNO_ANDROID_APPLICATION_ID}.regression`]: settings.FERNO_GOOGLE_CLIENT_ID_ANDROID,
    }

/** For the cloud backup. Undefined in an app that is not registered for it. */
export const FIREBASE_WEBCLIENT_ID = GOOGLE_CLIENT_IDS[APPLICATION_ID]

const customizePassword = true

export const APP_FEATURE_SWITCH = {
  /** People may set a password of their own. */
  customizePassword,
  biometricsAuth: customizePassword,
} as const

/** First text of password inputs. */
export const APP_TEST_PWD = ''
