/*
 * Describes other wallet apps and picks the icon key for a keyring type or a wallet brand. Each
 * entry of WALLET_INFO is built by row, so its names and icon follow from the brand and only the
 * app identifiers are written out. getWalletIconKey asks TYPE_ICONS first, then the wallet rows,
 * and falls back to UnknownWallet.
 */
import {BRAND_ALIAS_TYPE_TEXT, HARDWARE_KEYRING_TYPES, KEYRING_CLASS, WALLET_NAME} from './keyringTypes'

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
  /** In the public registry of WalletConnect. */
  id: string
  /** URL scheme that opens the app. */
  deepLink: string
  androidPackageName: string
  universal?: string
}

type AppIds = Pick<WalletInfo, 'id' | 'deepLink' | 'androidPackageName' | 'universal'>

function row(brand: WalletName, ids: AppIds): WalletInfo {
  // A brand without an alias goes by its own value. The fallback applies to null and undefined
  // alone, so an empty alias would stay empty.
  const name = BRAND_ALIAS_TYPE_TEXT[brand] ?? brand
  // The brand can double as the icon key because WalletIconKey includes every WalletName.
  return {name, displayName: name, icon: brand, brand, ...ids}
}

/**
 * The Record over WalletName makes the compiler demand a row for each wallet name, so a name added
 * to WALLET_NAME needs its row here.
 */
export const WALLET_INFO: Readonly<Record<WalletName, WalletInfo>> = {
  [WALLET_NAME.Bitget]: row(WALLET_NAME.Bitget, {
    id: '38f5d18bd8522c244bdd70cb4a68e0e718865155811c043f052fb9f1c51de662',
    deepLink: 'bitkeep:',
    androidPackageName: 'com.bitkeep.wallet',
  }),
  [WALLET_NAME.MetaMask]: row(WALLET_NAME.MetaMask, {
    id: 'c57ca95b47569778a828d19178114f4db188b89b763c899ba0be274e97267d96',
    deepLink: 'metamask:',
    androidPackageName: 'io.metamask',
  }),
  [WALLET_NAME.TP]: row(WALLET_NAME.TP, {
    id: '20459438007b75f4f4acb98bf29aa3b800550309646d375da5fd4aac6c2a2c66',
    deepLink: 'tpoutside:',
    androidPackageName: 'vip.mytokenpocket',
  }),
  [WALLET_NAME.Rainbow]: row(WALLET_NAME.Rainbow, {
    id: '1ae92b26df02f0abca6304df07debccd18262fdf5fe82daa81593582dac9a369',
    deepLink: 'rainbow:',
    androidPackageName: 'me.rainbow',
  }),
  [WALLET_NAME.imToken]: row(WALLET_NAME.imToken, {
    id: 'ef333840daf915aafdc4a004525502d6d49d77bd9c65e0642dbaefb3c2893bef',
    deepLink: 'imtokenv2:',
    androidPackageName: 'im.token.app',
  }),
  [WALLET_NAME.Zerion]: row(WALLET_NAME.Zerion, {
    id: 'ecc4036f814562b41a5268adc86270fba1365471402006302e70169465b7ac18',
    deepLink: 'zerion:',
    androidPackageName: 'io.zerion.android',
  }),
  [WALLET_NAME.MathWallet]: row(WALLET_NAME.MathWallet, {
    id: '7674bb4e353bf52886768a3ddc2a4562ce2f4191c80831291218ebd90f5f5e26',
    deepLink: 'mathwallet:',
    androidPackageName: 'com.mathwallet.android',
  }),
  [WALLET_NAME.TRUSTWALLET]: row(WALLET_NAME.TRUSTWALLET, {
    id: '4622a2b2d6af1c9844944291e5e7351a6aa24cd7b23099efac1b2fd875da31a0',
    deepLink: 'trust:',
    androidPackageName: 'com.wallet.crypto.trustapp',
  }),
  [WALLET_NAME.UnknownWallet]: row(WALLET_NAME.UnknownWallet, {
    id: '',
    deepLink: '',
    androidPackageName: '',
    universal: '',
  }),
}

/**
 * Keystone is entered by its brand name, the others by their keyring class.
 */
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
  // Private key and seed phrase are the only icons with a white variant; for others, such as
  // 'ledger', isWhite changes nothing.
  if (isWhite && icon === 'privateKey') return 'privateKeyWhite'
  if (isWhite && icon === 'seedPhrase') return 'seedPhraseWhite'
  // The rows are searched by brand since the argument may be any string. With WALLET_NAME.Zerion
  // and no such key in TYPE_ICONS, the Zerion row answers with its brand as the icon.
  return icon ?? Object.values(WALLET_INFO).find(({brand}) => brand === typeOrBrand)?.icon ?? WALLET_NAME.UnknownWallet
}
