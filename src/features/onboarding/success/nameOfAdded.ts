import {contactService} from '@/core/container'
import {ellipsisAddress} from '@/core/foundation/format/address'

/** The name of an address that was just added. A default name never takes the place of one that a person gave. */
export function nameOfAdded(address: string, proposal = ''): string {
  const short = ellipsisAddress(address)
  if (proposal && proposal.toLowerCase() !== short.toLowerCase()) return proposal
  return contactService.getAliasByAddress(address)?.alias || short
}
