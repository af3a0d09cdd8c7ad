import {customRPCService, dappService, requestChain} from '@/core/container'
import {chainOfOrigin} from '@/core/dapps/dappChain'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {unauthorizedError} from '@/core/foundation/ProviderError'
import {inTurn} from '../methods/pageTraffic'
import {RpcCache} from '../methods/RpcCache'
import {SAFE_RPC_METHODS} from '../methods/safeRpcMethods'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'

const cache = new RpcCache()

/** Passes the call on to a node: of the given chain, else of the chain that the origin's pages see. */
export async function ethRpc(request: ProviderRequest, chainServerId?: ChainServerId): Promise<unknown> {
  const origin = originOf(request)
  const isAllowed = dappService.getConnectedDapp(origin) || SAFE_RPC_METHODS.includes(request.data.method)
  if (!isAllowed) throw unauthorizedError()
  const serverId = chainServerId ?? chainOfOrigin(origin).serverId
  // The wait comes before the cache: the wallet must not share a call that is still waiting behind a page's others.
  return inTurn(request, () => askNode(request, serverId))
}

function askNode(request: ProviderRequest, serverId: ChainServerId): Promise<unknown> {
  const {method} = request.data
  const params = paramsOf(request)
  const chain = findChainByServerID(serverId)
  if (chain?.isTestnet) return requestChain(chain, {method, params})
  return cache.read({address: request.account?.address ?? '', method, params, chainId: serverId}, async () =>
    chain && customRPCService.hasCustomRPC(chain.enum)
      ? customRPCService.requestCustomRPC(chain.enum, method, params)
      : customRPCService.defaultEthRPC({chainServerId: serverId, origin: originOf(request), method, params}),
  )
}

/** The id of the chain that the origin's pages see, in decimal. */
export function netVersion(request: ProviderRequest): Promise<unknown> {
  return ethRpc({...request, data: {method: 'net_version', params: []}})
}
