/** The tokens and projects that the rows of the history name. The dictionaries hold no others. */

import {getDefaultStore} from 'jotai'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import {isFresh} from '@/core/foundation/isFresh'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {reportError} from '@/platform/crashReports'
import {projectDictAtom, tokenDictAtom} from '../historyAtoms'
import type {HistoryTokenDict} from '../historyItem'
import {fetchHistoryTokenUUId, historyTokenKeys} from '../historyTokenDict'
import type {HistoryPage} from './historyPages'

const WEEK_MS = 7 * 24 * 3_600_000

const store = getDefaultStore()

/** In milliseconds since the epoch. */
const tidiedAtom = atomByMMKV<number>('@historyNamesTidied', 0)
let tidied: Promise<void> | undefined

/**
 * Adds what the page's transactions name. Of a transaction from before `knownUntil`, in seconds since the epoch, the
 * names are known: that a price has changed since is no news.
 */
export function keepNames({items, projects, tokens}: HistoryPage, knownUntil: number) {
  const fresh = items.filter(item => item.time_at > knownUntil)
  store.set(projectDictAtom, known => ({
    ...pick(projects, projectIds(items)),
    ...known,
    ...pick(projects, projectIds(fresh)),
  }))
  store.set(tokenDictAtom, known => ({...pick(tokens, tokenKeys(items)), ...known, ...pick(tokens, tokenKeys(fresh))}))
}

/**
 * Whether a dictionary by bare ids leaves out a token that is new to the rows: it holds one for each id, and some tokens
 * have the same on several chains.
 */
export function lacksToken(items: readonly TxHistoryItem[], byId: HistoryTokenDict): boolean {
  const known = store.get(tokenDictAtom)
  const isOfOtherChain = (id: string, chain: string) => Boolean(byId[id]) && byId[id]?.chain !== chain
  return items.some(item =>
    tokenIdsOf(item).some(id => isOfOtherChain(id, item.chain) && !known[fetchHistoryTokenUUId(id, item.chain)]),
  )
}

/**
 * Drops what no row names any more, about once a week. The first sync of a run waits for it: no page is on its way then,
 * and names come before their rows.
 */
export function tidyNames(): Promise<void> {
  tidied ??= isFresh(store.get(tidiedAtom), WEEK_MS) ? Promise.resolve() : dropUnusedNames().catch(reportError)
  return tidied
}

async function dropUnusedNames() {
  const [tokens, projects] = [store.get(tokenDictAtom), store.get(projectDictAtom)]
  const named = await HistoryItemEntity.getNamed()
  const usedTokens = new Set(named.tokens.flatMap(({id, chain}) => historyTokenKeys(id, chain)))
  const usedProjects = new Set(named.projects.map(({id}) => id))
  // What has come since was not looked for.
  store.set(tokenDictAtom, known => without(known, key => known[key] === tokens[key] && !usedTokens.has(key)))
  store.set(projectDictAtom, known => without(known, key => known[key] === projects[key] && !usedProjects.has(key)))
  store.set(tidiedAtom, Date.now())
}

function projectIds(items: readonly TxHistoryItem[]): string[] {
  return items.flatMap(({project_id}) => project_id ?? [])
}

function tokenKeys(items: readonly TxHistoryItem[]): string[] {
  return items.flatMap(item => tokenIdsOf(item).flatMap(id => historyTokenKeys(id, item.chain)))
}

function tokenIdsOf({sends, receives, token_approve}: TxHistoryItem): string[] {
  const named = [...(sends ?? []), ...(receives ?? []), ...(token_approve ? [token_approve] : [])]
  return named.map(({token_id}) => token_id)
}

function pick<Value>(dictionary: Record<string, Value>, keys: readonly string[]): Record<string, Value> {
  const wanted = new Set(keys)
  return without(dictionary, key => !wanted.has(key))
}

function without<Value>(dictionary: Record<string, Value>, isGone: (key: string) => boolean): Record<string, Value> {
  return Object.fromEntries(Object.entries(dictionary).filter(([key]) => !isGone(key)))
}
