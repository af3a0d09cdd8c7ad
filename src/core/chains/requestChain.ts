import type {Chain, ChainId, ChainServerId} from '@/core/foundation/chains/Chain'

export interface ChainCall {
  method: string
  params: readonly unknown[]
  /** Of the chain's nodes alone. The remote API may be ahead of them. One after the other, unless somebody waits. */
  asksNodes?: boolean | 'atOnce'
}

/** One JSON-RPC call to a node of the chain. */
export type RequestChain = (chain: Chain, call: ChainCall) => Promise<unknown>

interface ChainServices {
  customRPCService: {defaultEthRPC(call: ChainCall & {chainServerId: ChainServerId}): Promise<unknown>}
  customTestnetService: {getClient(chainId: ChainId): {request(call: ChainCall): Promise<unknown>} | undefined}
}

/** Testnets that a person added have clients of their own. */
export function makeRequestChain({customRPCService, customTestnetService}: ChainServices): RequestChain {
  return async (chain, call) => {
    if (!chain.isTestnet) return customRPCService.defaultEthRPC({chainServerId: chain.serverId, ...call})
    const client = customTestnetService.getClient(chain.id)
    if (!client) throw new Error(`Invalid chainId: ${chain.id}`)
    const {method, params} = call
    return client.request({method, params})
  }
}
