import {ContactBookService} from '@/core/accounts/contacts/ContactBookService'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {keyringClasses} from '@/core/keyringClasses'
import {KeyringService} from './KeyringService'
import {onCreateKeyring} from './kinds/onCreateKeyring'
import {onSetAddressAlias} from './onSetAddressAlias'
import {Encryptor} from './vault/encryptor'
import type {KeyringState} from './vault/KeyringState'

/** A wallet as one process has it. `writes` is what its storage held after each write: the process may end at any. */
export function startWallet(stored: Partial<KeyringState> = {}) {
  const contactService = new ContactBookService({storageAdapter: newStorage()})
  const service = new KeyringService({
    encryptor: new Encryptor({remembersKeys: true, rounds: 1}),
    keyringClasses,
    onSetAddressAlias,
    onCreateKeyring,
    contactService,
  })
  service.loadStore(stored)
  const writes: KeyringState[] = []
  service.store.subscribe(state => writes.push(JSON.parse(JSON.stringify(state))))
  return {service, contactService, writes}
}

export const PHRASE = 'test test test test test test test test test test test junk'
/** The first addresses of the phrase, BIP44. */
export const PHRASE_ADDRESSES = [
  '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266',
  '0x70997970c51812dc3a010c7d01b50e0d17dc79c8',
  '0x3c44cdddb6a900fa2b585dd299e03d12fa4293bc',
]
export const PRIVATE_KEY = 'ac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80'
export const OTHER_KEY = '59c6995e998f97a5a0044966f0945389dc9e86dae88c7a8412f4603b6b78690d'
