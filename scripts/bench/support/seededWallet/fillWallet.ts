/*
 * Boots a new wallet with one seed phrase, adds the addresses, and then gives each of them a
 * balance and the same list of tokens.
 */
import {keyringService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {syncRemoteTokens} from '@/core/database/sync/remoteLists'
import {appJsonStore} from '@/core/foundation/storage/atomByMMKV'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {tokenOf} from '../tokenOf'
import {BALANCE, PASSWORD} from './seed'

/** Addresses of one seed phrase, each with a saved balance and so many tokens in the cache. */
export async function fillWallet({addresses, tokens}: {addresses: number; tokens: number}) {
  await keyringService.boot(PASSWORD)
  appJsonStore.setItem('@hasTipedUserEnableBiometrics', true)
  const mnemonic = keyringService.generateMnemonic()
  const keyring = await keyringService.addNewKeyring(KEYRING_TYPE.HdKeyring, {mnemonic})
  // One after another, since each call adds to the same keyring.
  for (let count = 0; count < addresses; count++) await keyringService.addNewAccount(keyring)

  // Lower case here means that balances and tokens are stored under the same spelling of an
  // address.
  const owners = (await keyringService.getAllVisibleAccountsArray()).map(({address}) => address.toLowerCase())
  const balance = {total_usd_value: BALANCE, evm_usd_value: BALANCE, chain_list: []}
  changeBalances(owners.map(address => ({address, balance})))
  const list = Array.from({length: tokens}, (_, index) => tokenOf(index))
  // With no tokens asked for, each owner is still synced, with an empty list.
  await Promise.all(owners.map(owner => syncRemoteTokens(owner, list)))
}
