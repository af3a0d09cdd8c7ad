import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {TokenItemEntity, type TokenRecord} from '@/core/database/entities/TokenItemEntity'
import {reportError} from '@/platform/crashReports'
import {getAllAccounts} from '../apisAddress'
import {getTop5Tokens} from './getTop5Tokens'

type TopToken = TokenRecord & {usd_value: number}

/** By lower-case address. The tokens come from the local cache, never from the network. */
const addressTop5Tokens = atom<Record<string, TopToken[]>>({})
const ownersBeingRead = new Set<string>()
let hasFetchedAll = false

async function fetchTokensByAddress(address = ''): Promise<void> {
  const owner = address.toLowerCase()
  if (!owner || ownersBeingRead.has(owner)) return
  ownersBeingRead.add(owner)
  const tokens = await readTopTokens(owner)
  ownersBeingRead.delete(owner)
  getDefaultStore().set(addressTop5Tokens, known => ({...known, [owner]: tokens}))
}

/** The logos only adorn a row: after a failure it shows none. */
async function readTopTokens(owner: string): Promise<TopToken[]> {
  try {
    const unfiltered = {filter_tokenGte10Dollar: false, filter_tokenProportionGte10Percent: false}
    return getTop5Tokens(await TokenItemEntity.queryTokensByOwner(owner, unfiltered))
  } catch (error) {
    reportError(error)
    return []
  }
}

/** The most valuable tokens of an address, read anew when the caller first shows. */
export function useTopTokensForAddress({count = 5, accountAddress}: {count?: number; accountAddress?: string}) {
  const tokensByOwner = useAtomValue(addressTop5Tokens)
  useEffect(() => void fetchTokensByAddress(accountAddress), [accountAddress])
  const tokenList = accountAddress ? tokensByOwner[accountAddress.toLowerCase()]?.slice(0, count) : null
  return {tokenList, fetchTokensByAddress}
}

/** Lets the first picker of a run show its logos at once. After a failure the next call tries again. */
export async function fetchTop5TokensForAllAccountsOnce(): Promise<void> {
  if (hasFetchedAll) return
  hasFetchedAll = true
  try {
    for (const {address} of await getAllAccounts()) void fetchTokensByAddress(address)
  } catch (error) {
    hasFetchedAll = false
    throw error
  }
}
