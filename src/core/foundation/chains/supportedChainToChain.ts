import type {Chain, ChainServerId} from './Chain'
import {CHAINS} from './chainTable'
import {textLogo} from './textLogo'

/** One entry of the published chain list. */
export interface SupportedChain {
  /** Server id. */
  id: ChainServerId
  /** Chain id. */
  community_id: number
  name: string
  enum?: string
  logo_url?: string | null
  white_logo_url?: string | null
  native_token: {
    id: string
    symbol: string
    decimals: number
    logo_url?: string | null
  }
  /** Explorer page of a transaction, with "_s_" in place of its hash. */
  scan_link?: string | null
  eip_1559?: boolean
  need_estimate_gas?: boolean
  severity?: number
  /** Such entries are left out before the list is converted. */
  is_disabled?: boolean
}

export function supportedChainToChain(item: SupportedChain): Chain {
  const id = item.community_id
  const builtIn = Object.values(CHAINS).find(chain => chain.id === id)
  const logo = item.logo_url || textLogo(item.name)
  return {
    id,
    hex: `0x${id.toString(16)}`,
    network: String(id),
    // Stored dapps and transactions know the chain by the name it was built in with.
    enum: builtIn?.enum ?? item.enum ?? item.id.toUpperCase(),
    serverId: item.id,
    name: item.name,
    logo,
    whiteLogo: item.white_logo_url || logo,
    nativeTokenAddress: item.native_token.id,
    nativeTokenSymbol: item.native_token.symbol,
    nativeTokenDecimals: item.native_token.decimals,
    nativeTokenLogo: item.native_token.logo_url ?? '',
    scanLink: item.scan_link ?? '',
    eip: {1559: item.eip_1559 ?? false},
    isTestnet: false,
    severity: item.severity ?? 0,
    needEstimateGas: item.need_estimate_gas ?? false,
  }
}
