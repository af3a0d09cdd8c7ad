/*
 * Measures how long opening a large stored wallet with its password takes, as a multiple of one
 * bare password hash.
 */
import {barePasswordHash, largeWallet, openWallet, PASSWORD} from './support/largeWallet'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = 'unlocking 50 accounts of a seed phrase and 100 private keys / one bare password hash'
export const limit = 1.5

export async function run(): Promise<number> {
  const {service} = await largeWallet()
  const stored = service.store.getState()
  // Each round builds a new wallet from the same stored state, so none starts out unlocked.
  const unlock = async () => {
    const wallet = openWallet(stored)
    await wallet.submitPassword(PASSWORD)
    if (wallet.keyrings.length !== 101) throw new Error('The wallet did not open')
  }
  return ratioOfMedians({measured: unlock, against: barePasswordHash, rounds: 11})
}
