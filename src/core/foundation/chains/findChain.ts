import type {Chain, ChainEnum, ChainId, ChainServerId} from './Chain'
import {getChainList} from './chainRegistry'
import {CHAINS_ENUM} from './chainTable'

export interface ChainQuery {
  enum?: ChainEnum | null
  id?: ChainId | string | null
  serverId?: ChainServerId | null
  hex?: string | null
  networkId?: string | null
}

/** A custom network is stored under names of its own. They stay good when the published list takes the network in. */
const CUSTOM_NAME = /^custom_(\d+)$/i

/** The first chain that any of the given keys names. */
export function findChain(query: ChainQuery, list: Chain[] = allChains()): Chain | undefined {
  const {enum: chainEnum, id, serverId, hex, networkId} = query
  const [, customId] = CUSTOM_NAME.exec(chainEnum || serverId || '') ?? []
  if (customId) return findChain({id: customId}, list)
  return list.find(
    chain =>
      (chainEnum && chain.enum === chainEnum) ||
      (id && chain.id === Number(id)) ||
      (serverId && chain.serverId === serverId) ||
      (hex && chain.hex === hex) ||
      (networkId && chain.network === networkId),
  )
}

/** `fallback`: the enum of the chain to give when there is none of that name; true for Ethereum. */
export function findChainByEnum(
  chainEnum?: ChainEnum | null,
  {fallback}: {fallback?: boolean | ChainEnum} = {},
): Chain | null {
  const found = chainEnum ? findChain({enum: chainEnum}) : undefined
  if (found || !fallback) return found ?? null
  const known = Object.values(CHAINS_ENUM).find(name => name === fallback)
  return findChain({enum: known ?? CHAINS_ENUM.ETH}) ?? null
}

export function findChainByID(id: ChainId): Chain | null {
  return findChain({id}) ?? null
}

export function findChainByServerID(serverId: ChainServerId): Chain | null {
  return findChain({serverId}) ?? null
}

/** The id under which the chain has the token: a custom network's coin is named after the network. */
export function tokenIdOn({nativeTokenAddress}: Chain, tokenId: string): string {
  return CUSTOM_NAME.test(tokenId) ? nativeTokenAddress : tokenId
}

export function getChain(serverId?: ChainServerId | null): Chain | null | undefined {
  return serverId ? findChain({serverId}) : null
}

export function isTestnet(serverId?: ChainServerId | null): boolean {
  return Boolean(findChain({serverId})?.isTestnet)
}

export function isTestnetChainId(id?: ChainId | string | null): boolean {
  return Boolean(findChain({id})?.isTestnet)
}

export function filterChainEnum(chainEnum: ChainEnum): ChainEnum | null {
  return findChainByEnum(chainEnum) ? chainEnum : null
}

export function ensureChainListValid(list: ChainEnum[]): ChainEnum[] {
  return list.filter(chainEnum => findChainByEnum(chainEnum))
}

export function ensureChainHashValid<T>(map: Record<ChainEnum, T>): Record<ChainEnum, T> {
  return Object.fromEntries(Object.entries(map).filter(([chainEnum]) => findChainByEnum(chainEnum)))
}

function allChains(): Chain[] {
  return [...getChainList('mainnet'), ...getChainList('testnet')]
}
