/*
 * Builds the wallet that the pretend extension hands over: two accounts from a seed phrase, one
 * from a lone private key, and one address that is only watched. Addresses are derived from the
 * secrets here, so keyrings, whitelist and names agree on them.
 */
import {mnemonicToAccount, privateKeyToAddress} from 'viem/accounts'

/** These secrets are known to everybody. */
export const EXTENSION_PASSWORD = 'play extension'
const PHRASE = `${'abandon '.repeat(11)}about`
const PRIVATE_KEY = `0x${'22'.repeat(32)}` as const

/**
 * viem derives this at m/44'/60'/0'/0/`addressIndex`, so 1 gives m/44'/60'/0'/0/1.
 */
const seedAddress = (addressIndex: number) => mnemonicToAccount(PHRASE, {addressIndex}).address

export const EXTENSION_ADDRESSES = {
  savings: seedAddress(0),
  unnamed: seedAddress(1),
  trading: privateKeyToAddress(PRIVATE_KEY),
  watched: '0x5853ed4f26a3fcea565b3fbc698bb19cdf6deb85',
}
const {savings, unnamed, trading, watched} = EXTENSION_ADDRESSES

/**
 * The path leaves out the last step, which `index` holds. Both must match what `seedAddress`
 * derives.
 */
const derivedAt = (index: number) => ({hdPath: "m/44'/60'/0'/0", hdPathType: 'BIP44', index})

/** What the make-believe browser extension holds. */
export const EXTENSION_WALLET = {
  keyrings: [
    {type: 'HD Key Tree', data: {mnemonic: PHRASE, accountDetails: {[savings]: derivedAt(0), [unnamed]: derivedAt(1)}}},
    {type: 'Simple Key Pair', data: [PRIVATE_KEY.slice(2)]},
    {type: 'Watch Address', data: {accounts: [watched]}},
  ],
  whitelist: [savings, watched],
  highligtedAddresses: [{address: trading, brandName: 'Simple Key Pair'}],
  alianNames: [
    {address: savings, name: 'Savings'},
    {address: trading, name: 'Trading'},
    {address: watched, name: 'Neighbour'},
  ],
}
