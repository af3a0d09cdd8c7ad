import type {KeyringAccount} from '@/core/accounts/Account'
import type {ContactBookService} from '@/core/accounts/contacts/ContactBookService'
import type {Keyring} from './Keyring'

export type OnSetAddressAlias = (
  keyring: Keyring | null,
  account: KeyringAccount,
  contactService?: ContactBookService,
) => void | Promise<void>

/** Gives an added address a stored alias. One that it already has stays, an empty one too. */
export const onSetAddressAlias: OnSetAddressAlias = (_keyring, {address}, contactService) => {
  const alias = contactService?.getAliasByAddress(address)?.alias
  if (alias !== undefined) contactService?.setAlias({address, alias})
}
