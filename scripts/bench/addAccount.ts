/*
 * Measures storing one more account in a large wallet against a single password hash, as a ratio
 * of medians over 11 rounds that may reach 0.2.
 */
import {barePasswordHash, largeWallet} from './support/largeWallet'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = 'adding an account to a wallet of 150, stored / one bare password hash'
export const limit = 0.2

export async function run(): Promise<number> {
  const {service, phrase} = await largeWallet()
  return ratioOfMedians({measured: () => service.addNewAccount(phrase), against: barePasswordHash, rounds: 11})
}
