import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {EMPTY_NFT_ITEM, EMPTY_PROTOCOL_ITEM, EMPTY_TOKEN_ITEM} from '../emptyItems'
import type {AssetEntity} from '../entities/AssetEntity'
import {NFTItemEntity} from '../entities/NFTItemEntity'
import {PortocolItemEntity} from '../entities/PortocolItemEntity'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {type FilledEntity, makeRow} from './makeRow'
import {replaceOwnerRows} from './ownerRows'

/** An item that was read from the cache still knows when it was asked for. */
type Listed<Item> = Item & {_local_created_at?: number}

interface ListOptions {
  /** False when a part of the list could not be fetched and holds old items: then it does not count as fresh. */
  isComplete?: boolean
  /** When the list was asked for, in milliseconds. What was asked for later stands against it. */
  askedAt?: number
}

export function syncRemoteTokens(owner_addr: string, tokens: readonly Listed<TokenItem>[], options?: ListOptions) {
  return syncList({
    entity: TokenItemEntity,
    items: coreFirst(tokens),
    emptyItem: EMPTY_TOKEN_ITEM,
    task: {owner_addr, taskFor: 'token', batchSize: 300, delayBetweenTasks: 1500},
    ...options,
  })
}

export function syncRemoteNFTs(owner_addr: string, nfts: readonly Listed<ListedNFT>[], options?: ListOptions) {
  return syncList({
    entity: NFTItemEntity,
    items: coreFirst(nfts),
    emptyItem: EMPTY_NFT_ITEM,
    task: {owner_addr, taskFor: 'nfts', batchSize: 200, delayBetweenTasks: 1500},
    ...options,
  })
}

export function syncRemotePortocols(
  owner_addr: string,
  protocols: readonly Listed<ComplexProtocol>[],
  options?: ListOptions,
) {
  return syncList({
    entity: PortocolItemEntity,
    items: protocols,
    emptyItem: EMPTY_PROTOCOL_ITEM,
    task: {owner_addr, taskFor: 'protocols', batchSize: 200, delayBetweenTasks: 1500},
    ...options,
  })
}

interface ListSync<E extends AssetEntity, Item> extends ListOptions {
  entity: FilledEntity<E, Item> & Pick<typeof AssetEntity, 'knownSince'>
  items: readonly Listed<Item>[]
  /** Stands for an empty list, so that it counts as known. */
  emptyItem: Listed<Item>
  task: Parameters<typeof replaceOwnerRows<E>>[2]
}

async function syncList<E extends AssetEntity, Item>(sync: ListSync<E, Item>): Promise<void> {
  const {entity, items, emptyItem, task, isComplete = true, askedAt = Date.now()} = sync
  const listed = items.length ? items : [emptyItem]
  const rows = listed.map(item => makeRow(entity, task.owner_addr, item, item._local_created_at ?? askedAt))
  const knownSince = () => (isComplete ? entity.knownSince(task.owner_addr, askedAt) : 0)
  await replaceOwnerRows(entity, rows, {...task, waitTaskDoneReturn: true, askedAt}, knownSince)
}

/** Screens show these first, so the first batch holds them. */
function coreFirst<Item extends {is_core?: boolean}>(items: readonly Item[]): Item[] {
  return [...items.filter(item => item.is_core), ...items.filter(item => !item.is_core)]
}
