import {customRPCService, dappService, requestChain} from '@/core/container'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {chainOfOrigin} from '../dapps/dappChain'
import {RpcCache} from '../methods/RpcCache'
import {SAFE_RPC_METHODS} from '../methods/safeRpcMethods'
import {unauthorizedError} from '../ProviderError'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'

const cache = new RpcCache()

/** Passes the call on to a node: of the given chain, else of the chain that the origin's pages see. */
export async function ethRpc(request: ProviderRequest, chainServerId?: ChainServerId): Promise<unknown> {
  const {method} = request.data
  const params = paramsOf(request)
  const origin = originOf(request)
  if (!dappService.getConnectedDapp(origin) && !SAFE_RPC_METHODS.includes(method)) throw unauthorizedError()

  const serverId = chainServerId ?? chainOfOrigin(origin).serverId
  const chain = findChainByServerID(serverId)
  if (chain?.isTestnet) return requestChain(chain, {method, params})
  return cache.read({address: request.account?.address ?? '', method, params, chainId: serverId}, async () =>
    chain && customRPCService.hasCustomRPC(chain.enum)
      ? customRPCService.requestCustomRPC(chain.enum, method, params)
      : customRPCService.defaultEthRPC({chainServerId: serverId, origin, method, params}),
  )
}

/** The id of the chain that the origin's pages see, in decimal. */
export function netVersion(request: ProviderRequest): Promise<unknown> {
  return ethRpc({...request, data: {method: 'net_version', params: []}})
}
