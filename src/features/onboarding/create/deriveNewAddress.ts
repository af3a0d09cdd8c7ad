/*
 * Finds the address to offer next, either the first of a freshly generated phrase or the first
 * free one of a phrase in the wallet. The result carries the phrase and passphrase along with the
 * address, and nothing is stored here.
 */
import {generateMnemonic, getMnemonicKeyring} from '@/core/keyring/apis/apiMnemonic'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {t} from '@/i18n'

export interface NewAddress extends IndexedAddress {
  mnemonics: string
  passphrase: string
}

const HIGHEST_INDEX = 50

/** The first address of a new seed phrase, or the next one of the wallet's phrase with this public key. */
export function deriveNewAddress(publicKey?: string): Promise<NewAddress> {
  return publicKey ? nextOf(publicKey) : firstOfNewPhrase()
}

async function firstOfNewPhrase(): Promise<NewAddress> {
  const mnemonics = await generateMnemonic()
  const [first] = await new HdKeyring({mnemonic: mnemonics}).getAddresses(0, 1)
  if (!first) throw new Error('background.error.phraseWithoutAddress')
  return {...first, mnemonics, passphrase: ''}
}

async function nextOf(publicKey: string): Promise<NewAddress> {
  const keyring = await getMnemonicKeyring('publickey', publicKey)
  const held = await keyring.getAccounts()
  // Each round asks for one address, from index up to index + 1. With the addresses 1, 2 and 4
  // held, rounds 0 and 1 are passed over and round 2 returns the one numbered 3.
  for (let index = 0; index < HIGHEST_INDEX; index++) {
    const [next] = await keyring.getAddresses(index, index + 1)
    if (next && !held.includes(next.address)) {
      return {...next, mnemonics: keyring.mnemonic ?? '', passphrase: keyring.passphrase}
    }
  }
  throw new Error(t('page.newAddress.seedPhrase.allAdded', {max: HIGHEST_INDEX}))
}
