/** Which exchange an address belongs to. The person's own tag wins over what the remote API knows. */

import {useQuery} from '@tanstack/react-query'
import type {Exchange} from '@/core/actions/ActionRequireData'
import {getCexId, removeCexId} from '@/core/database/balance/cexId'
import {makeTaskKey, syncAbortControllers} from '@/core/database/batchSave'
import {CexEntity, type CexInfo} from '@/core/database/entities/CexEntity'
import {syncCexInfo} from '@/core/database/sync/syncCexInfo'
import {openapi} from '@/core/foundation/api/openapi'
import type {AddrDescription, Cex} from '@/core/foundation/api/records/addresses'
import {reportError} from '@/platform/crashReports'

/** The exchanges that an address can be tagged with. Fetched when first needed, and kept until the app ends. */
export const globalSupportCexList: Cex[] = []

async function loadSupportCexList(): Promise<Cex[]> {
  if (!globalSupportCexList.length) {
    const list = await openapi.getCexSupportList()
    // Another caller's answer may have come meanwhile.
    if (!globalSupportCexList.length) globalSupportCexList.push(...list)
  }
  return [...globalSupportCexList]
}

export function useCexSupportList() {
  const {data, status, refetch} = useQuery({queryKey: ['supportCexList'], queryFn: loadSupportCexList})
  return {list: data ?? [], status, refetch}
}

/** The exchange whose deposit address the person said this to be, if the list of exchanges is there. */
export function getCexInfo(address: string): Exchange | undefined {
  const exchange = findSupported(address && getCexId(address))
  return exchange && {id: exchange.id, name: exchange.name || '', logo: exchange.logo_url || ''}
}

/** Like `getCexInfo`, but fetches the list. Without it the tag still counts: a deposit must be checked as one. */
export async function loadCexInfo(address: string): Promise<Exchange | undefined> {
  const id = address && getCexId(address)
  if (!id) return undefined
  try {
    await loadSupportCexList()
  } catch (error) {
    reportError(error)
    return {id, name: id, logo: ''}
  }
  return getCexInfo(address)
}

/** From the cache for a day. A cached address that belongs to no exchange has an empty id. */
export async function getCexWithLocalCache(
  address: string,
  refresh = false,
  cacheOnly = false,
): Promise<CexInfo | undefined> {
  if (cacheOnly || !(refresh || (await CexEntity.isExpired(address)))) {
    return withTag(address, await CexEntity.queryCexInfo(address))
  }
  const {desc} = await openapi.addrDesc(address)
  syncCexInfo(address, desc.cex).catch(reportError)
  return withTag(address, desc.cex)
}

/** Always asks the remote API. Nothing when that fails. */
export async function getAddrDescWithCexLocalCacheSync(address: string): Promise<AddrDescription | undefined> {
  try {
    const {desc} = await openapi.addrDesc(address)
    const cex = withTag(address, desc.cex)
    syncCexInfo(address, cex).catch(reportError)
    return {...desc, cex}
  } catch (error) {
    reportError(error)
    return undefined
  }
}

/** What is known of a tagged address before anything is fetched. */
export function getInitDescWithCexLocalCache(address?: string): AddrDescription | undefined {
  const exchange = getCexInfo(address ?? '')
  if (!exchange) return undefined
  const cex = {id: exchange.id, name: exchange.name, logo_url: exchange.logo, is_deposit: true}
  return {cex, id: '', name: '', usd_value: 0, born_at: 0, is_danger: false, is_spam: false, is_scam: false}
}

/** The cached row may have been written with the tag in it, so it goes too, and so does a write that still waits. */
export async function removeExchangeTag(address: string): Promise<void> {
  removeCexId(address)
  syncAbortControllers.get(makeTaskKey('cex', address))?.abort()
  await CexEntity.deleteForAddress(address)
}

function withTag(address: string, known: CexInfo | null | undefined): CexInfo | undefined {
  const id = getCexId(address)
  if (!id) return known ?? undefined
  return {name: '', logo_url: '', ...known, id, ...findSupported(id), is_deposit: true}
}

function findSupported(id: string | undefined): Cex | undefined {
  return globalSupportCexList.find(exchange => exchange.id === id)
}
