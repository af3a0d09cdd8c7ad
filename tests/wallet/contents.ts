/** What the lived-in wallet holds. These secrets are known to everybody who has used a development chain. */
export const SEED_PHRASE = 'test test test test test test test test test test test junk'
export const PRIVATE_KEY = '0x1111111111111111111111111111111111111111111111111111111111111111'

/** In lower case. */
export const ADDRESSES = {
  /** The first of the seed phrase and the current account. It has the longest history. */
  seed: '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266',
  seed2: '0x70997970c51812dc3a010c7d01b50e0d17dc79c8',
  key: '0x19e7e376e7c213b7e7e7e46cc70a5dd086daff2a',
  watched: '0x5853ed4f26a3fcea565b3fbc698bb19cdf6deb85',
} as const

/** Not in the wallet; it has been paid before. */
export const FRIEND = '0x8ba1f109551bd432803012645ac136ddd64dba72'

export interface WalletOptions {
  /** Without one the wallet opens by itself. */
  password?: string
  /** How many addresses of the seed phrase it holds; two unless said otherwise. */
  seedAddresses?: number
  /** It stays at the unlock screen. Needs a password. */
  locked?: boolean
  /** Failed reads mend by themselves, as in the app. That takes "Try Again" away under a press. */
  recovers?: boolean
}
