/*
 * Keeps a key-value file in localStorage, one item for each entry, encrypted with
 * XChaCha20-Poly1305. Opening decrypts every entry, so a wrong key throws before the caller gets
 * the file. Later reads decrypt only when the stored text differs from the one last seen, and a
 * write that fails reaches both its caller and the listeners.
 */
import {xchacha20poly1305} from '@noble/ciphers/chacha.js'
import {sha256} from '@noble/hashes/sha2.js'
import {utf8ToBytes} from '@noble/hashes/utils.js'
import {base64} from '@scure/base'
import {randomBytes} from '../crypto'
import {reportFailure} from './filesError'
import type {KeyValueFile} from './KeyValueFile'

const NONCE_LENGTH = 24

/**
 * The closing dot keeps the file lost from taking in the entries of lost_spare.
 */
const prefixOf = (id: string) => `ferno.file.${id}.`

/** A small file in `localStorage`. Each value is encrypted and bound to its place, so none can be moved or changed. */
export function encryptedFile(id: string, encryptionKey: string): KeyValueFile {
  const prefix = prefixOf(id)
  const secret = sha256(utf8ToBytes(encryptionKey))
  // The item's name is authenticated along with the value, so a text copied to another key does
  // not decrypt.
  const cipher = (key: string, nonce: Uint8Array) => xchacha20poly1305(secret, nonce, utf8ToBytes(prefix + key))

  const decrypt = (key: string, stored: string): unknown => {
    try {
      const bytes = base64.decode(stored)
      const text = cipher(key, bytes.subarray(0, NONCE_LENGTH)).decrypt(bytes.subarray(NONCE_LENGTH))
      return JSON.parse(new TextDecoder().decode(text))
    } catch (cause) {
      throw new Error(`wrong key or damaged value in the file ${id}`, {cause})
    }
  }

  // The start reads the vault several times, and decrypting it is slow. What was stored since is decrypted anew.
  const known = new Map<string, {stored: string; value: unknown}>()
  const read = (key: string): unknown => {
    const stored = localStorage.getItem(prefix + key)
    if (stored === null) return undefined
    const last = known.get(key)
    if (last?.stored === stored) return last.value
    const value = decrypt(key, stored)
    known.set(key, {stored, value})
    return value
  }

  const write = (key: string, value: string | number) => {
    // Each write needs a new nonce: two values under one secret and nonce would give away their
    // difference.
    const nonce = randomBytes(NONCE_LENGTH)
    const encrypted = cipher(key, nonce).encrypt(utf8ToBytes(JSON.stringify(value)))
    // The nonce comes first, then the text with its 16-byte tag: 'a' is 3 bytes as JSON and takes
    // 24 + 3 + 16 = 43.
    const bytes = new Uint8Array(NONCE_LENGTH + encrypted.length)
    bytes.set(nonce)
    bytes.set(encrypted, NONCE_LENGTH)
    reportFailure(id, () => localStorage.setItem(prefix + key, base64.encode(bytes)))
  }

  const getAllKeys = () => keysOf(id)

  // A wrong key must show before anything is written with it.
  getAllKeys().forEach(read)

  return {
    getString(key) {
      const value = read(key)
      return typeof value === 'string' ? value : undefined
    },
    getNumber(key) {
      const value = read(key)
      return typeof value === 'number' ? value : undefined
    },
    set: write,
    delete: key => localStorage.removeItem(prefix + key),
    getAllKeys,
    clearAll: () => clearEncryptedFile(id),
    trim() {},
  }
}

export function clearEncryptedFile(id: string) {
  // The keys are a finished list, so removing items during the loop skips none.
  for (const key of keysOf(id)) localStorage.removeItem(prefixOf(id) + key)
}

function keysOf(id: string): string[] {
  const prefix = prefixOf(id)
  return Object.keys(localStorage)
    .filter(name => name.startsWith(prefix))
    .map(name => name.slice(prefix.length))
}
