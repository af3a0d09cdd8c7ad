import {KEYRING_CLASS, type KeyringType} from '@/core/keyring/keyringTypes'

/** Red, green and blue. */
type Rgb = string

interface BrandColor {
  color: Rgb
  background?: Rgb
  inDark?: Rgb
}

const BLACK_OR_WHITE: BrandColor = {color: '0, 0, 0', inDark: '255, 255, 255'}

const ACCOUNT_COLORS: Readonly<Record<KeyringType, BrandColor>> = {
  [KEYRING_CLASS.PRIVATE_KEY]: {color: '255, 159, 10'},
  [KEYRING_CLASS.MNEMONIC]: {color: '112, 132, 255'},
  [KEYRING_CLASS.HARDWARE.LEDGER]: BLACK_OR_WHITE,
  [KEYRING_CLASS.HARDWARE.ONEKEY]: {color: '34, 197, 43'},
  [KEYRING_CLASS.HARDWARE.KEYSTONE]: {color: '31, 90, 255'},
  [KEYRING_CLASS.GNOSIS]: {color: '48, 222, 69', background: '104, 255, 122'},
  [KEYRING_CLASS.WATCH]: BLACK_OR_WHITE,
  [KEYRING_CLASS.WALLETCONNECT]: BLACK_OR_WHITE,
}

/** Of exchanges by their id, and of kinds of account. */
const BRANDS = new Map<string, BrandColor>([
  ['binance', {color: '255, 170, 0', background: '255, 207, 60'}],
  ['coinbase', {color: '0, 82, 255'}],
  ['mexc', {color: '21, 99, 255'}],
  ['gate', {color: '0, 104, 255'}],
  ['kucoin', {color: '1, 188, 141'}],
  ['bybit', {color: '247, 167, 0'}],
  ['bitget', {color: '0, 219, 233'}],
  ['crypto', {color: '11, 20, 38', inDark: '0, 0, 0'}],
  ['kraken', {color: '113, 51, 245'}],
  ...Object.entries(ACCOUNT_COLORS),
])

/** The colours of the tag that says where a recipient's address comes from. */
export function getBrandColors(key: string, isLight: boolean) {
  const brand = BRANDS.get(key) ?? BLACK_OR_WHITE
  const color = isLight ? brand.color : (brand.inDark ?? brand.color)
  return {brandColor: `rgba(${color}, 1)`, brandBg: `rgba(${brand.background ?? color}, 0.2)`}
}
