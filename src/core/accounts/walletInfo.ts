import {HARDWARE_KEYRING_TYPES, KEYRING_CLASS, type KeyringType, WALLET_NAME} from '@/core/keyring/keyringTypes'

type WalletName = (typeof WALLET_NAME)[keyof typeof WALLET_NAME]

/** Names a picture; `ui` has the pictures. */
export type WalletIconKey =
  | 'watch'
  | 'ledger'
  | 'onekey'
  | 'keystone'
  | 'safe'
  | 'privateKey'
  | 'privateKeyWhite'
  | 'seedPhrase'
  | 'seedPhraseWhite'
  | WalletName

/** Another wallet app, which may hold the keys of a watched address. */
interface WalletInfo {
  name: string
  displayName: string
  icon: WalletIconKey
  /** Equals the row's key. */
  brand: WalletName
  /** URL scheme that opens the app. */
  deepLink: string
}

function row(brand: WalletName, name: string, deepLink: string): WalletInfo {
  return {name, displayName: name, icon: brand, brand, deepLink}
}

export const WALLET_INFO: Readonly<Record<WalletName, WalletInfo>> = {
  [WALLET_NAME.Bitget]: row(WALLET_NAME.Bitget, 'Bitget Wallet', 'bitkeep:'),
  [WALLET_NAME.MetaMask]: row(WALLET_NAME.MetaMask, 'MetaMask', 'metamask:'),
  [WALLET_NAME.TP]: row(WALLET_NAME.TP, 'TokenPocket', 'tpoutside:'),
  [WALLET_NAME.Rainbow]: row(WALLET_NAME.Rainbow, 'Rainbow', 'rainbow:'),
  [WALLET_NAME.imToken]: row(WALLET_NAME.imToken, 'imToken', 'imtokenv2:'),
  [WALLET_NAME.Zerion]: row(WALLET_NAME.Zerion, 'Zerion', 'zerion:'),
  [WALLET_NAME.MathWallet]: row(WALLET_NAME.MathWallet, 'MathWallet', 'mathwallet:'),
  [WALLET_NAME.TRUSTWALLET]: row(WALLET_NAME.TRUSTWALLET, 'Trust Wallet', 'trust:'),
  [WALLET_NAME.UnknownWallet]: row(WALLET_NAME.UnknownWallet, 'UnknownWallet', ''),
}

const TYPE_ICONS: Readonly<Record<string, WalletIconKey>> = {
  [KEYRING_CLASS.WATCH]: 'watch',
  [KEYRING_CLASS.HARDWARE.LEDGER]: 'ledger',
  [KEYRING_CLASS.HARDWARE.ONEKEY]: 'onekey',
  // The accounts of a Keystone show the icon of their brand.
  [HARDWARE_KEYRING_TYPES.Keystone.brandName]: 'keystone',
  [KEYRING_CLASS.HARDWARE.KEYSTONE]: WALLET_NAME.UnknownWallet,
  [KEYRING_CLASS.GNOSIS]: 'safe',
  [KEYRING_CLASS.PRIVATE_KEY]: 'privateKey',
  [KEYRING_CLASS.MNEMONIC]: 'seedPhrase',
  [KEYRING_CLASS.WALLETCONNECT]: WALLET_NAME.UnknownWallet,
} satisfies Record<KeyringType | 'Keystone', WalletIconKey>

/** Icon of a keyring type or a wallet brand. The white variant stands on the highlighted card. */
export function getWalletIconKey(typeOrBrand = '', isWhite = false): WalletIconKey {
  const icon = TYPE_ICONS[typeOrBrand]
  if (isWhite && icon === 'privateKey') return 'privateKeyWhite'
  if (isWhite && icon === 'seedPhrase') return 'seedPhraseWhite'
  return icon ?? Object.values(WALLET_INFO).find(({brand}) => brand === typeOrBrand)?.icon ?? WALLET_NAME.UnknownWallet
}
