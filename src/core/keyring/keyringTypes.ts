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

/** Accounts whose keys are in this wallet or in a device of the user. */
export const CORE_KEYRING_TYPES: readonly string[] = [
  KEYRING_TYPE.HdKeyring,
  KEYRING_TYPE.SimpleKeyring,
  KEYRING_TYPE.LedgerKeyring,
  KEYRING_TYPE.KeystoneKeyring,
  KEYRING_TYPE.OneKeyKeyring,
]

/** Hardware brands that have a name here. Only Ledger, OneKey and Keystone can be connected. */
export const HARDWARE_KEYRING_TYPES = {
  BitBox02: {type: 'BitBox02 Hardware', brandName: 'BitBox02'},
  Ledger: {type: KEYRING_TYPE.LedgerKeyring, brandName: 'Ledger'},
  Trezor: {type: 'Trezor Hardware', brandName: 'Trezor'},
  OneKey: {type: KEYRING_TYPE.OneKeyKeyring, brandName: 'OneKey'},
  GridPlus: {type: 'GridPlus Hardware', brandName: 'GridPlus'},
  Keystone: {type: KEYRING_TYPE.KeystoneKeyring, brandName: 'Keystone'},
} as const

export const KEYRING_CATEGORY = {
  Mnemonic: 'Mnemonic',
  PrivateKey: 'PrivateKey',
  WatchMode: 'WatchMode',
  Contract: 'Contract',
  Hardware: 'Hardware',
  WalletConnect: 'WalletConnect',
} as const

export type KeyringCategory = keyof typeof KEYRING_CATEGORY

export const KEYRING_CATEGORY_MAP: Readonly<Record<string, KeyringCategory>> = {
  [KEYRING_TYPE.HdKeyring]: KEYRING_CATEGORY.Mnemonic,
  [KEYRING_TYPE.SimpleKeyring]: KEYRING_CATEGORY.PrivateKey,
  [KEYRING_TYPE.WatchAddressKeyring]: KEYRING_CATEGORY.WatchMode,
  [KEYRING_TYPE.WalletConnectKeyring]: KEYRING_CATEGORY.WalletConnect,
  [KEYRING_TYPE.LedgerKeyring]: KEYRING_CATEGORY.Hardware,
  [KEYRING_TYPE.OneKeyKeyring]: KEYRING_CATEGORY.Hardware,
  [KEYRING_TYPE.KeystoneKeyring]: KEYRING_CATEGORY.Hardware,
  [KEYRING_TYPE.GnosisKeyring]: KEYRING_CATEGORY.Contract,
}

export function getKRCategoryByType(type: string): KeyringCategory | null {
  return KEYRING_CATEGORY_MAP[type] ?? null
}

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

/** What people read for a keyring type or a wallet brand. */
export const BRAND_ALIAS_TYPE_TEXT: Readonly<Record<string, string>> = {
  [KEYRING_TYPE.HdKeyring]: 'Seed Phrase',
  [KEYRING_TYPE.SimpleKeyring]: 'Private Key',
  [KEYRING_TYPE.WatchAddressKeyring]: 'Contact',
  [KEYRING_TYPE.GnosisKeyring]: 'Safe',
  [WALLET_NAME.MetaMask]: 'MetaMask',
  [WALLET_NAME.TP]: 'TokenPocket',
  [WALLET_NAME.imToken]: 'imToken',
  [WALLET_NAME.Zerion]: 'Zerion',
  [WALLET_NAME.Bitget]: 'Bitget Wallet',
  [WALLET_NAME.MathWallet]: 'MathWallet',
  [WALLET_NAME.TRUSTWALLET]: 'Trust Wallet',
  [WALLET_NAME.Rainbow]: 'Rainbow',
  [WALLET_NAME.UnknownWallet]: 'UnknownWallet',
  [KEYRING_TYPE.LedgerKeyring]: 'Ledger',
  [KEYRING_TYPE.OneKeyKeyring]: 'OneKey',
}
