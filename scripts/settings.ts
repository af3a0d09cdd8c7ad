/**
 * Writes the build settings that the app reads (`@/platform/settings`) to a file that git ignores.
 * A release takes each from the environment and fails without it; a development checkout uses the defaults here,
 * and random secrets that are made once, so that the next start opens the same wallet.
 */
import {randomBytes} from 'node:crypto'
import {existsSync, mkdirSync, readFileSync, renameSync, writeFileSync} from 'node:fs'

const LOCAL_NETWORK = 'http://127.0.0.1:8700'
const SECRETS_FILE = '.local/secrets.json'
const SETTINGS_FILE = 'src/platform/settings/settings.json'

const random = (bytes: number) => () => randomBytes(bytes).toString('hex')

/** Name of each setting, and what a development checkout takes for it. A function gives a secret, made once. */
const DEFINITIONS = {
  /** Password of the vault until the user chooses one. */
  FERNO_MOBILE_KR_PWD: random(16),
  /** Key of the encrypted key-value files. No vault opens again if it changes between releases. */
  FERNO_KEYRING_FILE_KEY: random(16),
  /** Signs requests to the remote API. */
  FERNO_API_SIGNING_KEY: random(32),
  FERNO_API_URL: LOCAL_NETWORK,
  FERNO_TESTNET_API_URL: LOCAL_NETWORK,
  /** Host of the published JSON lists. */
  FERNO_STATIC_URL: `${LOCAL_NETWORK}/static`,
  FERNO_BUILD_CHANNEL: 'selfhost',
  FERNO_RUNTIME_ENV: 'development',
} as const

export type Settings = Record<keyof typeof DEFINITIONS, string>

export function writeSettings({release = false, overrides = {} as Partial<Settings>} = {}): Settings {
  const secrets = existsSync(SECRETS_FILE) ? JSON.parse(readFileSync(SECRETS_FILE, 'utf8')) : {}
  const settings: Record<string, string> = {}
  const missing: string[] = []
  for (const [name, fallback] of Object.entries(DEFINITIONS)) {
    const given = overrides[name as keyof Settings] ?? process.env[name]
    if (given) settings[name] = given
    else if (release) missing.push(name)
    else if (typeof fallback === 'string') settings[name] = fallback
    else {
      secrets[name] ??= fallback()
      settings[name] = secrets[name]
    }
  }
  if (missing.length) throw new Error(`a release needs these settings in its environment: ${missing.join(', ')}`)
  if (!release) writeWhole(SECRETS_FILE, secrets)
  writeWhole(SETTINGS_FILE, settings)
  return settings as Settings
}

function writeWhole(path: string, value: unknown) {
  const text = `${JSON.stringify(value, null, 2)}\n`
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return
  mkdirSync(path.slice(0, path.lastIndexOf('/')), {recursive: true})
  writeFileSync(`${path}.${process.pid}`, text, {mode: 0o600})
  renameSync(`${path}.${process.pid}`, path)
}

if (process.argv[1]?.endsWith('settings.ts')) writeSettings({release: process.argv.includes('--release')})
