import {contactService} from '@/core/container'

/** The shortened address when the address has no stored alias. */
export function getAliasName(address: string): string | undefined {
  return contactService.getAliasByAddress(address)?.alias || undefined
}
