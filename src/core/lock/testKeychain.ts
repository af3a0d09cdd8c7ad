import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {randomUUID} from '@/platform/crypto'
import {makeApisKeychain} from './keychain/makeApisKeychain'
import {startLock} from './testLock'

export const PASSWORD = 'my password'

/** The keychain of a wallet with that password. It waits for its salt. `start` begins it anew, as a restart does. */
export async function startKeychain() {
  const {lock} = startLock()
  await lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await lock.setupWalletPassword(PASSWORD)
  const {mmkv: file} = makeAppStorage({id: randomUUID()})
  const start = () => makeApisKeychain({appEncryptor: new Encryptor({rounds: 1}), apisLock: lock, file})
  return {lock, file, start, keychain: start()}
}

export async function readyKeychain() {
  const started = await startKeychain()
  started.keychain.makeSecureKeyChainInstance({salt: 'salt'})
  return started
}
