import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import type {Protocol} from './ActionRequireData'

/** The protocol that an address belongs to on one chain. */
export function getProtocol(protocols: AddrDescription['protocol'], chainId: ChainServerId): Protocol | null {
  return protocols?.[chainId] ?? null
}
