import type {ImageSourcePropType} from 'react-native'
import keystone from '@/assets/wallets/keystone.png'
import ledger from '@/assets/wallets/ledger.png'
import onekey from '@/assets/wallets/onekey.png'
import privateKey from '@/assets/wallets/private-key.png'
import safe from '@/assets/wallets/safe.png'
import seed from '@/assets/wallets/seed.png'
import watch from '@/assets/wallets/watch.png'
import watchDark from '@/assets/wallets/watch_dark.png'
import {preferenceService} from '@/core/container'
import {HARDWARE_KEYRING_TYPES, KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {generateAddressAvatar} from './generateAddressAvatar'

const brandPictures: Record<string, ImageSourcePropType> = {
  [KEYRING_CLASS.HARDWARE.LEDGER]: ledger,
  [KEYRING_CLASS.HARDWARE.ONEKEY]: onekey,
  [KEYRING_CLASS.HARDWARE.KEYSTONE]: keystone,
  [HARDWARE_KEYRING_TYPES.Keystone.brandName]: keystone,
  [KEYRING_CLASS.GNOSIS]: safe,
  [KEYRING_CLASS.PRIVATE_KEY]: privateKey,
  [KEYRING_CLASS.MNEMONIC]: seed,
}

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
  if (type === KEYRING_CLASS.GNOSIS || type === KEYRING_CLASS.WATCH) return getWalletIcon2024(type, isLight)
  if (!address) return undefined
  const known = preferenceService.getAddressAvatar(address)
  if (known) return {uri: known}
  const uri = generateAddressAvatar(address)
  preferenceService.addAddressAvatar(address, uri)
  return {uri}
}

/** Devices show their brand in a corner of the address's own picture. */
export function showSubWalletIcon(type: string | undefined): boolean {
  const {LEDGER, ONEKEY, KEYSTONE} = KEYRING_CLASS.HARDWARE
  return [LEDGER, ONEKEY, KEYSTONE, HARDWARE_KEYRING_TYPES.Keystone.brandName].some(device => device === type)
}
