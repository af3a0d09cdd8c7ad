import {BRAND_ALIAS_TYPE_TEXT, HARDWARE_KEYRING_TYPES, KEYRING_CLASS, WALLET_NAME} from '@/core/keyring/keyringTypes'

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
export interface WalletInfo {
  name: string
  displayName: string
  icon: WalletIconKey
  /** Equals the row's key. */
  brand: WalletName
  /** URL scheme that opens the app. */
  deepLink: string
}

function row(brand: WalletName, deepLink: string): WalletInfo {
  const name = BRAND_ALIAS_TYPE_TEXT[brand] ?? brand
  return {name, displayName: name, icon: brand, brand, deepLink}
}

export const WALLET_INFO: Readonly<Record<WalletName, WalletInfo>> = {
  [WALLET_NAME.Bitget]: row(WALLET_NAME.Bitget, 'bitkeep:'),
  [WALLET_NAME.MetaMask]: row(WALLET_NAME.MetaMask, 'metamask:'),
  [WALLET_NAME.TP]: row(WALLET_NAME.TP, 'tpoutside:'),
  [WALLET_NAME.Rainbow]: row(WALLET_NAME.Rainbow, 'rainbow:'),
  [WALLET_NAME.imToken]: row(WALLET_NAME.imToken, 'imtokenv2:'),
  [WALLET_NAME.Zerion]: row(WALLET_NAME.Zerion, 'zerion:'),
  [WALLET_NAME.MathWallet]: row(WALLET_NAME.MathWallet, 'mathwallet:'),
  [WALLET_NAME.TRUSTWALLET]: row(WALLET_NAME.TRUSTWALLET, 'trust:'),
  [WALLET_NAME.UnknownWallet]: row(WALLET_NAME.UnknownWallet, ''),
}

const TYPE_ICONS: Readonly<Record<string, WalletIconKey>> = {
  [KEYRING_CLASS.WATCH]: 'watch',
  [KEYRING_CLASS.HARDWARE.LEDGER]: 'ledger',
  [KEYRING_CLASS.HARDWARE.ONEKEY]: 'onekey',
  [HARDWARE_KEYRING_TYPES.Keystone.brandName]: 'keystone',
  [KEYRING_CLASS.GNOSIS]: 'safe',
  [KEYRING_CLASS.PRIVATE_KEY]: 'privateKey',
  [KEYRING_CLASS.MNEMONIC]: 'seedPhrase',
}

/** Icon of a keyring type or a wallet brand. The white variant stands on the highlighted card. */
export function getWalletIconKey(typeOrBrand = '', isWhite = false): WalletIconKey {
  const icon = TYPE_ICONS[typeOrBrand]
  if (isWhite && icon === 'privateKey') return 'privateKeyWhite'
  if (isWhite && icon === 'seedPhrase') return 'seedPhraseWhite'
  return icon ?? Object.values(WALLET_INFO).find(({brand}) => brand === typeOrBrand)?.icon ?? WALLET_NAME.UnknownWallet
}
