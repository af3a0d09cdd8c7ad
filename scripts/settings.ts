/**
 * Writes the build settings that the app reads (`@/platform/settings`) to a file that git ignores.
 * A release takes each from the environment and fails without it; a development checkout uses the defaults here,
 * and random secrets that are made once, so that the next start opens the same wallet.
 */
import {execFileSync} from 'node:child_process'
import {randomBytes} from 'node:crypto'
import {readFileSync} from 'node:fs'
import {writePageScripts} from './pageScripts'
import {createWhole, writeWhole} from './writeWhole'

const LOCAL_NETWORK = 'http://127.0.0.1:8700'
const WEBSITE = 'https://ferno.example'
/** Belongs to the local network, like its operator's address. */
const LOCAL_GAS_ACCOUNT = '0x9e00000000000000000000000000000000000002'
const SECRETS_FILE = '.local/secrets.json'
const SETTINGS_FILE = 'src/platform/settings/settings.json'

const random = (bytes: number) => () => randomBytes(bytes).toString('hex')

/** Name of each setting, and what a development checkout takes for it. A function gives a secret, made once. */
const DEFINITIONS = {
  /** Password of the vault until the user chooses one. */
  FERNO_MOBILE_KR_PWD: random(16),
  /** Key of the encrypted key-value files, up to 32 characters. No vault opens again if it changes between releases. */
  FERNO_KEYRING_FILE_KEY: random(16),
  /** Signs requests to the remote API. */
  FERNO_API_SIGNING_KEY: random(32),
  FERNO_API_URL: LOCAL_NETWORK,
  FERNO_TESTNET_API_URL: `${LOCAL_NETWORK}/testnet`,
  /** Host of the published JSON lists. */
  FERNO_STATIC_URL: `${LOCAL_NETWORK}/static`,
  /** The Safe transaction service, below which each network has its name. */
  FERNO_SAFE_SERVICE_URL: `${LOCAL_NETWORK}/safe-service`,
  /** Without a key that service answers only a few requests. */
  FERNO_SAFE_SERVICE_KEY: '',
  /** Pictures and videos of NFTs are loaded from this host and its sub-domains, and from nowhere else. */
  FERNO_MEDIA_DOMAIN: new URL(LOCAL_NETWORK).hostname,
  /** The search engine of the dapp browser. Empty for the usual one. */
  FERNO_SEARCH_URL: '',
  /** "appstore", "selfhost" or "selfhost-reg". */
  FERNO_BUILD_CHANNEL: 'selfhost',
  FERNO_RUNTIME_ENV: 'development',
  /** "true" in internal builds: developer settings and what belongs to them. */
  FERNO_NON_PUBLIC: 'false',
  /** JSON text about the commit that was built. */
  FERNO_BUILD_GIT_INFO: '{}',
  /** 32 letters from a to p: the id in the origin of requests that the wallet itself makes. */
  FERNO_INTERNAL_ORIGIN_ID: 'fernofernofernofernofernofernofe'.replace(/[^a-p]/g, 'a'),
  /** Ids of the published apps. */
  FERNO_ANDROID_APPLICATION_ID: 'app.ferno.wallet',
  FERNO_IOS_APPLICATION_ID: 'app.ferno.wallet',
  /** Counts the uploads of one version, from 1 to 99: the stores take no number twice. */
  FERNO_BUILD_NUMBER: '1',
  /** Whether the app uses encryption that Apple's export rules do not exempt: "true" or "false". Empty, Apple asks. */
  FERNO_NON_EXEMPT_ENCRYPTION: '',
  /** OAuth client ids for the cloud backup. */
  FERNO_GOOGLE_CLIENT_ID_ANDROID: 'android.apps.example',
  FERNO_GOOGLE_CLIENT_ID_IOS: 'ios.apps.example',
  FERNO_GOOGLE_CLIENT_ID_IOS_DEBUG: 'ios-debug.apps.example',
  /** Web sites of the wallet and of its maker: texts inside the app may link to them. */
  FERNO_WEBSITE_URL: WEBSITE,
  FERNO_MAKER_WEBSITE_URL: 'https://maker.example',
  FERNO_PRIVACY_POLICY_URL: `${WEBSITE}/privacy`,
  FERNO_TWITTER_URL: `${WEBSITE}/social`,
  /** Invitation to the community's chat. */
  FERNO_COMMUNITY_URL: `${WEBSITE}/community`,
  /** Host of the version file, the release notes and the Android package. */
  FERNO_DOWNLOAD_HOST_URL: `${LOCAL_NETWORK}/static`,
  FERNO_DOWNLOAD_PAGE_URL: `${WEBSITE}/download`,
  FERNO_ANDROID_STORE_URL: `${WEBSITE}/store/android`,
  FERNO_IOS_STORE_URL: `${WEBSITE}/store/ios`,
  /** Where the stores tell an app's newest version, without a query: Google Play's details page, Apple's look-up. */
  FERNO_ANDROID_STORE_LOOKUP_URL: `${LOCAL_NETWORK}/static/stores/details`,
  FERNO_IOS_STORE_LOOKUP_URL: `${LOCAL_NETWORK}/static/stores/lookup`,
  /** The stores' review pages. */
  FERNO_ANDROID_RATE_URL: '',
  FERNO_IOS_RATE_URL: '',
  /** Where the gas account takes deposits: JSON text, an address for each chain. */
  FERNO_GAS_ACCOUNT_DEPOSIT_ADDRESSES: JSON.stringify(
    Object.fromEntries(
      ['ETH', 'BSC', 'OP', 'ARBITRUM', 'POLYGON', 'BASE', 'AVAX'].map(chain => [chain, LOCAL_GAS_ACCOUNT]),
    ),
  ),
  /** Addresses from which the gas account pays out withdrawals and credits. */
  FERNO_GAS_ACCOUNT_WITHDRAW_ADDRESS: '0x9e00000000000000000000000000000000000003',
  FERNO_GAS_ACCOUNT_CREDIT_ADDRESS: '0x9e00000000000000000000000000000000000004',
  /** WebSocket address through which wallets of other makers are reached. */
  FERNO_WALLETCONNECT_RELAY_URL: 'wss://relay.example',
  /** Crash reports, analytics and statistics. Nothing is sent to an address that is empty. */
  FERNO_SENTRY_DSN: '',
  FERNO_ANALYTICS_URL: '',
  FERNO_MATOMO_URL: '',
  FERNO_MATOMO_SITE_ID: '1',
  FERNO_STATS_URL: '',
} as const

export type Settings = Record<keyof typeof DEFINITIONS, string>

interface Options {
  release?: boolean
  /** Win over the environment. */
  overrides?: Partial<Settings>
}

/** Also writes the other file that is made before the app can be built or checked. */
export function writeSettings(options: Options = {}): Settings {
  const secrets = options.release ? {} : readSecrets()
  const settings = chooseSettings(options, process.env, secrets)
  if (!options.release) writeWhole(SECRETS_FILE, secrets)
  writeWhole(SETTINGS_FILE, settings)
  writePageScripts()
  return settings
}

/** Two first starts at once must agree: the wallet that one of them makes opens with these only. */
function readSecrets(): Record<string, string> {
  const fresh = {}
  chooseSettings({}, {}, fresh)
  createWhole(SECRETS_FILE, fresh)
  return JSON.parse(readFileSync(SECRETS_FILE, 'utf8'))
}

/** Adds the secrets that it makes to `secrets`. */
export function chooseSettings(
  {release = false, overrides = {}}: Options,
  environment: Record<string, string | undefined>,
  secrets: Record<string, string>,
): Settings {
  const missing: string[] = []
  const choose = (name: keyof Settings): string => {
    const given = overrides[name] ?? environment[name]
    if (given) return given
    const fallback = DEFINITIONS[name]
    // What may be empty in development may be empty in a release.
    if (fallback === '') return ''
    if (name === 'FERNO_BUILD_GIT_INFO') return release ? gitInfo() : fallback.toString()
    if (release) missing.push(name)
    if (typeof fallback === 'string') return fallback
    if (!release) secrets[name] ??= fallback()
    return secrets[name] ?? ''
  }
  const settings = Object.fromEntries(settingNames().map(name => [name, choose(name)])) as Settings
  if (missing.length) throw new Error(`a release needs these settings in its environment: ${missing.join(', ')}`)
  return settings
}

function settingNames() {
  return Object.keys(DEFINITIONS) as (keyof Settings)[]
}

function gitInfo(): string {
  const [hash, time] = execFileSync('git', ['log', '-1', '--abbrev=8', '--format=%h %cI'], {encoding: 'utf8'})
    .trim()
    .split(' ')
  return JSON.stringify({BUILD_GIT_HASH: hash, BUILD_GIT_HASH_TIME: time})
}

if (process.argv[1]?.endsWith('settings.ts')) writeSettings({release: process.argv.includes('--release')})
