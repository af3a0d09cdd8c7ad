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

/**
 * Adds a chain, or changes how a built-in one looks. It never changes by what that one and its coin are known: payments
 * would go to another chain, or be of another amount.
 */
export function supportedChainToChain(item: SupportedChain): Chain {
  const {id: serverId, community_id: id, enum: name = serverId.toUpperCase(), native_token: coin} = item
  const logo = item.logo_url || textLogo(item.name)
  return {
    id,
    hex: `0x${id.toString(16)}`,
    network: String(id),
    enum: name,
    serverId,
    nativeTokenAddress: coin.id,
    nativeTokenSymbol: coin.symbol,
    nativeTokenDecimals: coin.decimals,
    ...Object.values(CHAINS).find(chain => chain.id === id || chain.serverId === serverId || chain.enum === name),
    name: item.name,
    logo,
    whiteLogo: item.white_logo_url || logo,
    nativeTokenLogo: coin.logo_url ?? '',
    scanLink: item.scan_link ?? '',
    eip: {1559: item.eip_1559 ?? false},
    isTestnet: false,
    severity: item.severity ?? 0,
    needEstimateGas: item.need_estimate_gas ?? false,
  }
}
