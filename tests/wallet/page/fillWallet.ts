import {addWatchAddress} from '@/core/accounts/apisAddress'
import {contactService, keyringService} from '@/core/container'
import {appJsonStore} from '@/core/foundation/storage/atomByMMKV'
import {addKeyringAndactiveAndPersistAccounts} from '@/core/keyring/apis/apiMnemonic'
import {importPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {ADDRESSES, PRIVATE_KEY, SEED_PHRASE, type WalletOptions} from '../contents'

declare global {
  var fernoWalletOptions: WalletOptions
}

/** Leaves the wallet locked, as a start finds it. After a reload it stays as the test left it. */
export async function fillWallet({password, seedAddresses = 2}: WalletOptions) {
  if (keyringService.isBooted()) return
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await importPrivateKey(PRIVATE_KEY)
  await addWatchAddress(ADDRESSES.watched)
  // Last, which makes its first address the current account. Only the indexes are read.
  const choice = Array.from({length: seedAddresses}, (_, index) => ({address: '', index: index + 1}))
  await addKeyringAndactiveAndPersistAccounts(SEED_PHRASE, '', choice, true)
  contactService.setAlias({address: ADDRESSES.seed, alias: 'Main'})
  contactService.setAlias({address: ADDRESSES.key, alias: 'Savings for a very long holiday'})
  if (password) await setPassword(password)
  await keyringService.setLocked()
}

async function setPassword(password: string) {
  const {error} = await setupWalletPassword(password)
  if (error) throw new Error(error)
  appJsonStore.setItem('@hasTipedUserEnableBiometrics', true)
}
