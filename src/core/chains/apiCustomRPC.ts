import {customRPCService} from '@/core/container'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'

/** Whether the node at the address belongs to the chain. */
export async function validateRPC(url: string, chainId: ChainId): Promise<boolean> {
  if (!findChain({id: chainId})) throw new Error(`ChainId ${chainId} is not supported`)
  return Number(await customRPCService.request(url, 'eth_chainId', [])) === Number(chainId)
}
