import {findChain} from '@/core/foundation/chains/findChain'
import type {Eip1193Provider} from '@/core/provider/inApp/Eip1193Provider'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {SafeClient} from '../client/SafeClient'

export interface SafeOnNetwork {
  address: string
  /** The chain id, in decimal. */
  networkId: string
}

/** Fails when no Safe answers there. */
export async function createSafeService(safe: SafeOnNetwork): Promise<SafeClient> {
  return clientOf(safe, await getSafeVersion(safe))
}

export function getSafeVersion({address, networkId}: SafeOnNetwork): Promise<string> {
  return SafeClient.getSafeVersion({address, provider: readerOf(networkId)})
}

/** For a Safe whose version has just been read. */
export function clientOf({address, networkId}: SafeOnNetwork, version: string): SafeClient {
  return new SafeClient(address, version, readerOf(networkId), networkId)
}

/** Reads need no account, and each client has a network of its own, whatever else goes on. */
function readerOf(networkId: string): Eip1193Provider {
  return {
    async request({method, params}) {
      const chain = findChain({networkId})
      if (!chain) throw new Error('chain not found')
      return requestETHRpc({method, params: Array.isArray(params) ? params : []}, chain.serverId)
    },
  }
}
