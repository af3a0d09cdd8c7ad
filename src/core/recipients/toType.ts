/*
 * Sorts the recipient of a send by the keyring that holds it, with the exchange flag settling the
 * matter before any account is read.
 */
import {keyringService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {getKRCategoryByType, type KeyringCategory} from '@/core/keyring/accountKinds'

type RecipientKind = 'Exchange' | 'SeedPhrase' | 'PrivateKey' | 'Hardware' | 'Unknown'

/**
 * Categories without an entry end as `Unknown`, just like an address the wallet does not hold.
 */
const OWN_KINDS: Partial<Record<KeyringCategory, RecipientKind>> = {
  Mnemonic: 'SeedPhrase',
  PrivateKey: 'PrivateKey',
  Hardware: 'Hardware',
}

/** What kind of address a send goes to, for the usage statistics. */
export async function toType(address: string, isExchange: boolean): Promise<RecipientKind> {
  if (isExchange) return 'Exchange'
  // Accounts that cannot be read count as none, so a failure gives `Unknown` and does not reject.
  const accounts = await keyringService.getAllAddresses().catch(() => [])
  const own = accounts.find(account => isSameAddress(account.address, address))
  const category = own && getKRCategoryByType(own.type)
  return (category && OWN_KINDS[category]) || 'Unknown'
}
