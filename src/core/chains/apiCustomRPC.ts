import {customRPCService} from '@/core/container'
import type {ChainEnum, ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'

/** How screens reach the endpoints that a person entered. */
export const apiCustomRPC = {
  setCustomRPC: async (chain: ChainEnum, url: string) => customRPCService.setRPC(chain, url),
  removeCustomRPC: async (chain: ChainEnum) => customRPCService.removeCustomRPC(chain),
  getAllCustomRPC: async () => customRPCService.getAllRPC(),
  getCustomRpcByChain: async (chain: ChainEnum) => customRPCService.getRPCByChain(chain),
  pingCustomRPC: async (chain: ChainEnum) => customRPCService.ping(chain),
  setRPCEnable: async (chain: ChainEnum, enable: boolean) => customRPCService.setRPCEnable(chain, enable),
  hasCustomRPC: async (chain: ChainEnum) => customRPCService.hasCustomRPC(chain),

  /** Whether the node at the address belongs to the chain. */
  async validateRPC(url: string, chainId: ChainId): Promise<boolean> {
    if (!findChain({id: chainId})) throw new Error(`ChainId ${chainId} is not supported`)
    return Number(await customRPCService.request(url, 'eth_chainId', [])) === Number(chainId)
  },
}
