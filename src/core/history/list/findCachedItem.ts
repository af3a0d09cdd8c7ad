/*
 * Reads one row of the cached history and joins it with the stored dictionaries.
 */
import {getDefaultStore} from 'jotai'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {projectDictAtom, tokenDictAtom} from '../historyAtoms'
import {ensureHistoryListItemFromDb} from '../historyItem'
import type {HistoryDisplayItem} from './HistoryDisplayItem'

/** One transaction of the cached history, as its detail screen needs it. */
export async function findCachedItem(
  owner: string,
  chain: string,
  txHash: string,
): Promise<HistoryDisplayItem | undefined> {
  // The owner is lowered to match the stored rows; chain and hash are compared as given.
  const row = await HistoryItemEntity.findOne({where: {owner_addr: owner.toLowerCase(), txHash, chain}})
  if (!row) return undefined
  const store = getDefaultStore()
  const item = ensureHistoryListItemFromDb(row)
  const dicts = {tokenDict: store.get(tokenDictAtom), projectDict: store.get(projectDictAtom)}
  // A damaged list was read as undefined, but a displayed item must have both.
  return {...item, ...dicts, sends: item.sends ?? [], receives: item.receives ?? []}
}
