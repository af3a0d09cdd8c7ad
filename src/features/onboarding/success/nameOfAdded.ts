import {contactService} from '@/core/container'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'

/** The name of an address that was just added. A default name never takes the place of one that a person gave. */
export function nameOfAdded(address: string, proposal = ''): string {
  return nameBeside(address, proposal) || contactService.getAliasByAddress(address)?.alias || ellipsisAddress(address)
}
