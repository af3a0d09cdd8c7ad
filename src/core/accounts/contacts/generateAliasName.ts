import {BRAND_ALIAS_TYPE_TEXT, KEYRING_TYPE} from '@/core/keyring/keyringTypes'

export interface AliasNameParts {
  keyringType: string
  brandName?: string
  /** How many keyrings of the type came before. */
  keyringCount?: number
  /** How many addresses came before. */
  addressCount?: number
}

/** Default name of a new address. */
export function generateAliasName({keyringType, brandName, keyringCount = 0, addressCount = 0}: AliasNameParts) {
  if (keyringType === KEYRING_TYPE.HdKeyring) return `${textOf(keyringType)} ${keyringCount + 1} #${addressCount + 1}`
  if (keyringType === KEYRING_TYPE.SimpleKeyring) return `${textOf(keyringType)} ${keyringCount + 1}`
  const watched = [keyringType, brandName].includes(KEYRING_TYPE.WatchAddressKeyring)
  return `${textOf(watched ? KEYRING_TYPE.WatchAddressKeyring : brandName || keyringType)} ${addressCount + 1}`
}

const textOf = (name: string) => BRAND_ALIAS_TYPE_TEXT[name] ?? name
