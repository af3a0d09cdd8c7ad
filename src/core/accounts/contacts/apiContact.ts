import {contactService} from '@/core/container'
import type {ContactRecord} from './ContactBookService'

/** The shortened address when the address has no stored alias. */
export function getAliasName(address: string): string | undefined {
  return contactService.getAliasByAddress(address)?.alias || undefined
}

export {getAliasName as getAlianName}

export function getContactsByAddress(): Record<string, ContactRecord> {
  const contacts = Object.entries(contactService.getContactsByMap())
  return Object.fromEntries(
    contacts.map(([key, contact]) => [key, {...contact, address: contact.address?.toLowerCase() ?? ''}]),
  )
}
