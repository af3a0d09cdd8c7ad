import type {ImageSourcePropType} from 'react-native'
import keystone from '@/assets/wallets/keystone.png'
import ledger from '@/assets/wallets/ledger.png'
import onekey from '@/assets/wallets/onekey.png'
import privateKey from '@/assets/wallets/private-key.png'
import safe from '@/assets/wallets/safe.png'
import seed from '@/assets/wallets/seed.png'
import watch from '@/assets/wallets/watch.png'
import watchDark from '@/assets/wallets/watch_dark.png'
import {isWatchOrSafeAccount} from '@/core/accounts/accountUtils'
import {preferenceService} from '@/core/container'
import {accountKind} from '@/core/keyring/accountKinds'
import {HARDWARE_KEYRING_TYPES, KEYRING_CLASS, type KeyringType} from '@/core/keyring/keyringTypes'
import {generateAddressAvatar} from './generateAddressAvatar'

/** Nothing for keys that are elsewhere: those accounts share the picture of a watched address. */
const brandPictures: Readonly<Record<string, ImageSourcePropType | null>> = {
  [KEYRING_CLASS.HARDWARE.LEDGER]: ledger,
  [KEYRING_CLASS.HARDWARE.ONEKEY]: onekey,
  [KEYRING_CLASS.HARDWARE.KEYSTONE]: keystone,
  [HARDWARE_KEYRING_TYPES.Keystone.brandName]: keystone,
  [KEYRING_CLASS.GNOSIS]: safe,
  [KEYRING_CLASS.PRIVATE_KEY]: privateKey,
  [KEYRING_CLASS.MNEMONIC]: seed,
  [KEYRING_CLASS.WATCH]: null,
  [KEYRING_CLASS.WALLETCONNECT]: null,
} satisfies Record<KeyringType | 'Keystone', ImageSourcePropType | null>

/** The picture of a kind of wallet. */
export function getWalletIcon2024(type: string | undefined, isLight: boolean): ImageSourcePropType {
  return brandPictures[type ?? ''] ?? (isLight ? watch : watchDark)
}

/** The picture of one address. It is made once and kept with the preferences. */
export function getWalletAvator2024(
  type: string | undefined,
  isLight: boolean,
  address?: string,
): ImageSourcePropType | undefined {
  if (isWatchOrSafeAccount(type)) return getWalletIcon2024(type, isLight)
  if (!address) return undefined
  const known = preferenceService.getAddressAvatar(address)
  if (known) return {uri: known}
  const uri = generateAddressAvatar(address)
  preferenceService.addAddressAvatar(address, uri)
  return {uri}
}

/** Devices show their brand in a corner of the address's own picture. */
export function showSubWalletIcon(type: string | undefined): boolean {
  return type === HARDWARE_KEYRING_TYPES.Keystone.brandName || accountKind(type)?.keys === 'device'
}
