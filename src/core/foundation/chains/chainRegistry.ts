import {EVENT_UPDATE_CHAIN_LIST, eventBus} from '../events/eventBus'
import {isRecord} from '../isRecord'
import {appStorage} from '../storage/appStorage'
import {APP_STORE_NAMES} from '../storage/appStoreNames'
import type {Chain, ChainServerId} from './Chain'
import {CHAINS} from './chainTable'

export interface ChainLists {
  mainnetList: Chain[]
  testnetList: Chain[]
}

const lists: ChainLists = {mainnetList: firstMainnetList(), testnetList: []}

/** A network that a person added is left out while the published list has it too. */
export function getChainList(kind: 'mainnet' | 'testnet'): Chain[] {
  const {mainnetList, testnetList} = lists
  return kind === 'mainnet' ? mainnetList : testnetList.filter(({id}) => !mainnetList.some(chain => chain.id === id))
}

/** Replaces the lists that are given. Later look-ups see them. */
export function updateChainStore(update: Partial<ChainLists>) {
  if (update.mainnetList) lists.mainnetList = update.mainnetList
  if (update.testnetList) lists.testnetList = update.testnetList
  eventBus.emit(EVENT_UPDATE_CHAIN_LIST, update)
}

/** Every chain by its server id. */
export function getCHAIN_ID_LIST(): Map<ChainServerId, Chain> {
  return new Map([...getChainList('mainnet'), ...getChainList('testnet')].map(chain => [chain.serverId, chain]))
}

/**
 * The last published list, else the built-in one. It must be there before any service: they forget what they hold for
 * chains that nobody knows.
 */
function firstMainnetList(): Chain[] {
  const stored = appStorage.getItem<{data?: {chains?: unknown}}>(APP_STORE_NAMES.syncChain)?.data?.chains
  const chains = Array.isArray(stored) ? stored.filter(isChain) : []
  return chains.length ? chains : Object.values(CHAINS)
}

/** The chain has what it is found by. */
export function isChain(value: unknown): value is Chain {
  return isRecord(value) && Boolean(value.id && value.enum && value.serverId)
}
