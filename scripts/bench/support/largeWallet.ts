/*
 * Sets up keyring services for measurements: a bare one on a given state, and one booted with a
 * seed phrase and 100 private keys. A lone password derivation stands beside them as the least
 * work to compare with.
 */
import {KeyringService} from '@/core/keyring/KeyringService'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {onCreateKeyring} from '@/core/keyring/kinds/onCreateKeyring'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import type {KeyringState} from '@/core/keyring/vault/KeyringState'
import {keyringClasses} from '@/core/keyringClasses'
import {subtle} from '@/platform/crypto'

export const PASSWORD = 'correct horse battery staple'

export function openWallet(state: Partial<KeyringState> = {}): KeyringService {
  const encryptor = new Encryptor({remembersKeys: true})
  const service = new KeyringService({encryptor, keyringClasses, onCreateKeyring})
  // The state has to be loaded before the caller boots or unlocks the service.
  service.loadStore(state)
  return service
}

/** One seed phrase with 50 accounts and 100 private keys, unlocked. */
export async function largeWallet() {
  const service = openWallet()
  await service.boot(PASSWORD)
  const phrase = await service.addNewKeyring(KEYRING_TYPE.HdKeyring, {mnemonic: service.generateMnemonic()})
  await phrase.addAccounts?.(50)
  for (let key = 1; key <= 100; key++) {
    // The keys are the numbers 1 to 100 as 64 hex digits, so 100 ends in 64. Counting starts at
    // one because zero is no valid Ethereum key.
    await service.addNewKeyring(KEYRING_TYPE.SimpleKeyring, [key.toString(16).padStart(64, '0')])
  }
  return {service, phrase}
}

/** What no unlock can do without. */
export async function barePasswordHash() {
  const password = await subtle.importKey('raw', new TextEncoder().encode(PASSWORD), 'PBKDF2', false, ['deriveBits'])
  const salt = new Uint8Array(32)
  // The 600,000 iterations take nearly all the time. The derived bits are dropped.
  await subtle.deriveBits({name: 'PBKDF2', hash: 'SHA-256', iterations: 600_000, salt}, password, 256)
}
