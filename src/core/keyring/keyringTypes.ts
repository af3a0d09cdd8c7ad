/** The texts stand in vaults and in account records of every release. */
export const KEYRING_TYPE = {
  SimpleKeyring: 'Simple Key Pair',
  HdKeyring: 'HD Key Tree',
  WatchAddressKeyring: 'Watch Address',
  WalletConnectKeyring: 'WalletConnect',
  LedgerKeyring: 'Ledger Hardware',
  GnosisKeyring: 'Gnosis',
  KeystoneKeyring: 'QR Hardware Wallet Device',
  OneKeyKeyring: 'Onekey Hardware',
} as const

export type KeyringType = (typeof KEYRING_TYPE)[keyof typeof KEYRING_TYPE]

/** The same texts by role. */
export const KEYRING_CLASS = {
  PRIVATE_KEY: KEYRING_TYPE.SimpleKeyring,
  MNEMONIC: KEYRING_TYPE.HdKeyring,
  HARDWARE: {
    LEDGER: KEYRING_TYPE.LedgerKeyring,
    KEYSTONE: KEYRING_TYPE.KeystoneKeyring,
    ONEKEY: KEYRING_TYPE.OneKeyKeyring,
  },
  WATCH: KEYRING_TYPE.WatchAddressKeyring,
  WALLETCONNECT: KEYRING_TYPE.WalletConnectKeyring,
  GNOSIS: KEYRING_TYPE.GnosisKeyring,
} as const

/** Hardware brands that have a name here. Only Ledger, OneKey and Keystone can be connected. */
export const HARDWARE_KEYRING_TYPES = {
  BitBox02: {type: 'BitBox02 Hardware', brandName: 'BitBox02'},
  Ledger: {type: KEYRING_TYPE.LedgerKeyring, brandName: 'Ledger'},
  Trezor: {type: 'Trezor Hardware', brandName: 'Trezor'},
  OneKey: {type: KEYRING_TYPE.OneKeyKeyring, brandName: 'OneKey'},
  GridPlus: {type: 'GridPlus Hardware', brandName: 'GridPlus'},
  Keystone: {type: KEYRING_TYPE.KeystoneKeyring, brandName: 'Keystone'},
} as const

/** Brand names of other wallets, carried by their accounts. */
export const WALLET_NAME = {
  Bitget: 'Bitget',
  MetaMask: 'MetaMask',
  TP: 'TP',
  Rainbow: 'Rainbow',
  imToken: 'imToken',
  Zerion: 'Zerion',
  MathWallet: 'MATHWALLET',
  TRUSTWALLET: 'TRUSTWALLET',
  UnknownWallet: 'UnknownWallet',
} as const
