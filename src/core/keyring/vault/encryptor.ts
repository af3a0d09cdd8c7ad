import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {isRecord} from '@/core/foundation/isRecord'
import {t} from '@/i18n'
import {randomBytes, subtle} from '@/platform/crypto'

/** The cost that is recommended today. Texts keep the cost they were written with. */
const ROUNDS = 600_000

/** A scanned text names its own cost, and the hash cannot be stopped once it runs. */
const MAX_ROUNDS = 10_000_000

const CIPHER = 'AES-GCM'

interface EncryptedText {
  version: 1
  kdf: {name: 'PBKDF2'; hash: 'SHA-256'; rounds: number; salt: string}
  cipher: {name: typeof CIPHER; iv: string}
  data: string
}

/** The platforms have key classes of their own. */
type CipherKey = Awaited<ReturnType<typeof subtle.deriveKey>>

type KeyDerivation = EncryptedText['kdf']

interface DerivedKey {
  password: string
  kdf: KeyDerivation
  key: CipherKey
}

/** Turns a JSON value into a text that only its password opens, and back. */
export class Encryptor {
  /** Of the password that opened or wrote something last: its slow hash runs once, and no former password is kept. */
  #known: DerivedKey | null = null
  readonly #remembers: boolean
  readonly #rounds: number

  /** With `remembersKeys` the owner must call `forget` when the wallet locks. */
  constructor({remembersKeys = false, rounds = ROUNDS} = {}) {
    this.#remembers = remembersKeys
    this.#rounds = rounds
  }

  async encrypt(typed: string, value: unknown): Promise<string> {
    const password = spelling(typed)
    const known = this.#known
    const derived = known?.password === password ? known : await derive(password, newKeyDerivation(this.#rounds))
    this.#remember(derived)

    const iv = randomBytes(12)
    const data = await subtle.encrypt({name: CIPHER, iv}, derived.key, new TextEncoder().encode(JSON.stringify(value)))
    const text: EncryptedText = {
      version: 1,
      kdf: derived.kdf,
      cipher: {name: CIPHER, iv: bytesToHex(iv)},
      data: bytesToHex(new Uint8Array(data)),
    }
    return JSON.stringify(text)
  }

  async decrypt(typed: string, text: string): Promise<unknown> {
    const encrypted = parse(text)
    let failure: unknown
    for (const password of storedSpellings(typed)) {
      try {
        return await this.#decrypt(password, encrypted)
      } catch (error) {
        failure = error
      }
    }
    throw failure
  }

  forget() {
    this.#known = null
  }

  async #decrypt(password: string, {kdf, cipher, data}: EncryptedText): Promise<unknown> {
    const derived = await this.#keyFor(password, kdf)
    const value = await open(derived.key, hexToBytes(cipher.iv), hexToBytes(data))
    this.#remember(derived)
    return JSON.parse(value)
  }

  async #keyFor(password: string, kdf: KeyDerivation): Promise<DerivedKey> {
    const known = this.#known
    const isKnown = known?.password === password && known.kdf.salt === kdf.salt && known.kdf.rounds === kdf.rounds
    return isKnown ? known : derive(password, kdf)
  }

  #remember(derived: DerivedKey) {
    if (this.#remembers) this.#known = derived
  }
}

/**
 * The password as a hidden field takes it. Some keyboards write an accented letter as two signs, and while a password shows,
 * an iPhone makes its quotes, dashes and dots typographic. A backup must open on the next phone all the same.
 */
export function spelling(typed: string): string {
  return typed
    .normalize('NFC')
    .replace(/[‘’‚‹›]/g, "'")
    .replace(/[“”„]|«[\u00a0\u202f]?|[\u00a0\u202f]?»/g, '"')
    .replace(/[–—]/g, '--')
    .replaceAll('…', '...')
}

/**
 * What the password may have been stored as, the likeliest first: each costs a slow hash. Older versions of the app, and
 * the browser extension, took it as it was typed.
 */
function storedSpellings(typed: string): Set<string> {
  const plain = spelling(typed)
  return new Set([plain, typographic(plain), typed.normalize('NFC'), typed])
}

/** What an iPhone writes while the password shows. */
function typographic(plain: string): string {
  return plain
    .replace(/(^|\s)'/g, '$1‘')
    .replace(/(^|\s)"/g, '$1“')
    .replaceAll("'", '’')
    .replaceAll('"', '”')
    .replaceAll('--', '—')
    .replaceAll('...', '…')
}

function newKeyDerivation(rounds: number): KeyDerivation {
  return {name: 'PBKDF2', hash: 'SHA-256', rounds, salt: bytesToHex(randomBytes(32))}
}

async function derive(password: string, kdf: KeyDerivation): Promise<DerivedKey> {
  const secret = await subtle.importKey('raw', new TextEncoder().encode(password), kdf.name, false, ['deriveKey'])
  const key = await subtle.deriveKey(
    {name: kdf.name, hash: kdf.hash, iterations: kdf.rounds, salt: hexToBytes(kdf.salt)},
    secret,
    {name: CIPHER, length: 256},
    false,
    ['encrypt', 'decrypt'],
  )
  return {password, kdf, key}
}

async function open(key: CipherKey, iv: Uint8Array<ArrayBuffer>, data: Uint8Array<ArrayBuffer>): Promise<string> {
  try {
    return new TextDecoder().decode(await subtle.decrypt({name: CIPHER, iv}, key, data))
  } catch (cause) {
    // The platforms tell a wrong password in different words, or in none.
    throw new Error(t('page.unlock.password.error'), {cause})
  }
}

function parse(text: string): EncryptedText {
  const value: unknown = JSON.parse(text)
  if (!isEncryptedText(value)) throw new Error('The encrypted text has an unknown form')
  return value
}

function isEncryptedText(value: unknown): value is EncryptedText {
  if (!isRecord(value) || value.version !== 1) return false
  const {kdf, cipher, data} = value
  if (!isRecord(kdf) || !isRecord(cipher) || !isBearableCost(kdf.rounds)) return false
  const isKnownMethod = kdf.name === 'PBKDF2' && kdf.hash === 'SHA-256' && cipher.name === CIPHER
  return isKnownMethod && [kdf.salt, cipher.iv, data].every(hex => typeof hex === 'string')
}

function isBearableCost(rounds: unknown): boolean {
  return typeof rounds === 'number' && Number.isInteger(rounds) && rounds >= 1 && rounds <= MAX_ROUNDS
}
