/*
 * Times how long the keyring takes for the first 50 addresses of a phrase against ethers, which
 * starts from the seed again for each one. Before timing, both results are compared, so a fast but
 * wrong derivation fails.
 */
import {HDNodeWallet, Mnemonic} from 'ethers'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = '50 addresses of a seed phrase / ethers deriving each from the seed'
export const limit = 0.2

const PHRASE = 'test test test test test test test test test test test junk'

export async function run(): Promise<number> {
  const seed = Mnemonic.fromPhrase(PHRASE).computeSeed()
  const reference = () =>
    Array.from({length: 50}, (_, index) => HDNodeWallet.fromSeed(seed).derivePath(`m/44'/60'/0'/0/${index}`).address)
  // A new keyring each time, so that no address kept in an earlier instance shortens a round.
  const own = () => new HdKeyring({mnemonic: PHRASE}).getAddresses(0, 50)

  const addresses = (await own()).map(({address}) => address)
  // Ethers gives checksummed addresses in mixed case, the keyring lower case.
  if (addresses.join() !== reference().join().toLowerCase()) throw new Error('The addresses differ')
  return ratioOfMedians({measured: own, against: reference, rounds: 15})
}
