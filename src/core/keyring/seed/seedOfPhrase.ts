import {stretch} from '../vault/stretch'
import {combineShares} from './slip39/combineShares'
import {decryptSecret} from './slip39/decryptSecret'
import {decodeShare, type Share} from './slip39/share'

const encode = (text: string) => new TextEncoder().encode(text.normalize('NFKD'))

/** The seed of a phrase with its passphrase: of SLIP-39 shares, one a line, or else of a BIP-39 phrase. */
export function seedOfPhrase(mnemonic: string, passphrase: string): Promise<Uint8Array> {
  const shares = sharesOf(mnemonic)
  if (shares) return decryptSecret(combineShares(shares), passphrase)
  return stretch({
    hash: 'SHA-512',
    password: encode(mnemonic),
    salt: encode(`mnemonic${passphrase}`),
    rounds: 2048,
    length: 64,
  })
}

function sharesOf(mnemonic: string): Share[] | null {
  try {
    return mnemonic.split('\n').map(decodeShare)
  } catch {
    return null
  }
}
