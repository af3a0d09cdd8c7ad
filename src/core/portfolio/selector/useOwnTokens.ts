import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {sleep} from '@/core/foundation/sleep'
import {reportError} from '@/platform/crashReports'
import {readTopAddresses} from '../multi/readTopAddresses'
import {cachedTokens} from '../sync/assetLists'

/** The sheet has opened by then, and somebody who only glanced at it has caused no request. */
const RELOAD_DELAY_MS = 500

/** By the lower-case address of their owner. */
export type TokensMap = ReadonlyMap<string, readonly TokenItem[]>

interface OwnTokensOptions {
  /** In lower case. Without one, the leading addresses of the wallet are loaded. */
  address?: string
  enabled: boolean
}

/**
 * Tokens of the person's own addresses: at once from the cache, then from the remote API. They are kept while the hook
 * is disabled, so that a selector which opens again has its rows ready.
 */
export function useOwnTokens({address, enabled}: OwnTokensOptions) {
  const [tokensMap, setTokensMap] = useState<TokensMap>(new Map())
  const [outcome, setOutcome] = useState<{address?: string; status: ListStatus}>({status: 'pending'})
  const [attempt, setAttempt] = useState(0)
  /** Owners whose list is as the cache has it, until a payment, for instance, changes the cache. In lower case. */
  const upToDate = useRef(new Set<string>())
  useAppOrmSyncEvents({
    taskFor: ['token'],
    onRemoteDataUpserted: ({owner_addr}) => upToDate.current.delete(owner_addr.toLowerCase()),
  })

  const load = useEffectEvent(async (signal: AbortSignal) => {
    const isComplete = await loadTokens(address, signal, {
      upToDate: upToDate.current,
      onCached: lists => setTokensMap(known => new Map([...known, ...lists])),
      onFetched: (owner, tokens) => setTokensMap(known => new Map(known).set(owner, tokens)),
    })
    if (!signal.aborted) setOutcome({address, status: isComplete ? 'success' : 'error'})
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: another address or attempt starts the load anew
  useEffect(() => {
    if (!enabled) return
    const loading = new AbortController()
    void load(loading.signal)
    return () => loading.abort()
  }, [enabled, address, attempt])

  function retry() {
    setOutcome({address, status: 'pending'})
    setAttempt(attempt + 1)
  }

  const status: ListStatus = outcome.address === address ? outcome.status : 'pending'
  return {tokensMap, status, retry}
}

interface TokenStore {
  /** Owners whose list need not be read from the cache again. */
  upToDate: Set<string>
  onCached(lists: TokensMap): void
  onFetched(owner: string, tokens: readonly TokenItem[]): void
}

/** False when a list, or a part of one, could not be loaded. */
async function loadTokens(address: string | undefined, signal: AbortSignal, store: TokenStore): Promise<boolean> {
  const owners = address ? [address] : await readTopAddresses()
  if (!owners) return false
  const hasCache = await readCache(owners, store)
  if (!signal.aborted) await sleep(RELOAD_DELAY_MS, signal)

  let isComplete = true
  for (const owner of owners) {
    if (signal.aborted) return false
    try {
      // One address is always fetched anew; of many only those whose cache has expired.
      const list = await cachedTokens.refresh(owner, {force: Boolean(address) || !hasCache})
      if (list) store.onFetched(owner, list.items)
      // It may be fresh because another screen has renewed it since it was read here.
      else if (!store.upToDate.has(owner) || cachedTokens.isUnwritten(owner))
        store.onFetched(owner, await cachedTokens.read(owner))
      if (list?.isComplete === false) isComplete = false
    } catch {
      isComplete = false
    }
  }
  return isComplete
}

async function readCache(owners: readonly string[], {upToDate, onCached}: TokenStore): Promise<boolean> {
  const outdated = owners.filter(owner => !upToDate.has(owner))
  // Noted before the read, so that a change during it counts for the next one.
  for (const owner of outdated) upToDate.add(owner)
  try {
    if (outdated.length) onCached(await cachedTokens.readAll(outdated))
    return true
  } catch (error) {
    for (const owner of outdated) upToDate.delete(owner)
    reportError(error)
    return false
  }
}
