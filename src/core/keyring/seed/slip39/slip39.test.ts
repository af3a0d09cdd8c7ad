import {bytesToHex} from '@noble/hashes/utils.js'
import {HDKey} from '@scure/bip32'
import {expect, it} from 'vitest'
import {HdKeyring} from '../../kinds/HdKeyring'
import {seedOfPhrase} from '../seedOfPhrase'
import vectors from './vectors.json'

/** Published with the standard: description, shares, secret, master key. Shares without a secret are invalid. */
const cases = vectors as [string, string[], string, string][]

it.each(cases)('%s', async (_, shares, secret, masterKey) => {
  const phrase = shares.join('\n')
  expect(HdKeyring.checkMnemonicIsSlip39(phrase)).toBe(secret !== '')
  if (!secret) return
  const seed = await seedOfPhrase(phrase, 'TREZOR')
  expect(bytesToHex(seed)).toBe(secret)
  expect(HDKey.fromMasterSeed(seed).privateExtendedKey).toBe(masterKey)
})
