/** How the request flow and the browser change what the wallet knows of a site. */

import type {KeyringAccount} from '@/core/accounts/Account'
import {filterMyAccounts, sortAccountList} from '@/core/accounts/accountUtils'
import {getAllAccountsToDisplay} from '@/core/accounts/apisAccount'
import {dappService, preferenceService} from '@/core/container'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {type DappRecord, dappIdOf, originOfDappId} from '@/core/dapps/DappRecord'
import {pushAccountsChanged} from '@/core/dapps/dappChain'
import {openapi} from '@/core/foundation/api/openapi'
import type {DappInfo} from '@/core/foundation/api/records/dapps'
import {cached} from '@/core/foundation/cached'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {isFresh} from '@/core/foundation/isFresh'
import {chunk} from '@/core/foundation/lists'
import {reportError} from '@/platform/crashReports'
import type {RequestSession} from './ProviderRequest'

interface Connection {
  origin: string
  session?: RequestSession
  info?: DappInfo
  chainId?: ChainEnum
  currentAccount?: KeyringAccount | null
}

const INFO_FRESH_MS = 3 * 24 * 60 * 60 * 1000
/** They stand in the request's address, and servers refuse a long one. */
const SITES_PER_REQUEST = 50

/** The site may see the account from now on. Whoever asked for it tells the site's pages. */
export async function connectDapp({origin, session, info, chainId, currentAccount}: Connection): Promise<void> {
  const known = dappService.getDapp(origin)
  const account = currentAccount ?? known?.currentAccount ?? (await proposeAccount())
  const connected = {chainId, isConnected: true, currentAccount: account}
  if (known) {
    dappService.patchDapps({[origin]: connected})
    return
  }
  if (info) {
    dappService.addDapp({origin, name: info.name, info, ...connected})
    return
  }
  dappService.addDapp({...createDappBySession({...session, origin}), ...connected})
  syncBasicDappInfo(origin).catch(reportError)
}

/** One that can sign, if there is any; pinned accounts first. */
async function proposeAccount(): Promise<KeyringAccount | null> {
  const highlightedAddresses = preferenceService.getPinAddresses()
  const accounts = sortAccountList(await getAllAccountsToDisplay(), {highlightedAddresses})
  const best = filterMyAccounts(accounts)[0] ?? accounts[0]
  if (!best) return preferenceService.getFallbackAccount()
  const {address, type, brandName} = best
  return {address, type, brandName}
}

/** The page hears of it first: without permission nothing reaches it any more. */
export function disconnectDapp(origin: string) {
  if (!dappService.hasPermission(origin)) return
  pushAccountsChanged(origin, [])
  dappService.disconnect(origin)
}

export function removeDapp(origin: string) {
  disconnectDapp(origin)
  dappService.removeDapp(origin)
}

export async function fetchDappInfo(origin: string): Promise<DappInfo | undefined> {
  const [info] = await openapi.getDappsInfo({ids: [dappIdOf(origin)]})
  return info
}

export const cachedFetchDappInfo = cached(fetchDappInfo, 60_000)

/** Gives all records after the update; nothing when no origin was named. */
export async function syncBasicDappInfo(origins: string | string[]): Promise<Record<string, DappRecord> | undefined> {
  const ids = [origins].flat().filter(Boolean).map(dappIdOf)
  if (!ids.length) return undefined
  await updateInfos(ids)
  return dappService.getDapps()
}

/** Asks about each site again after three days, also if nobody could describe it. */
export async function syncBasicDappsInfo(): Promise<void> {
  const old = Object.values(dappService.getDapps()).filter(
    ({infoUpdateAt = 0}) => !isFresh(infoUpdateAt, INFO_FRESH_MS),
  )
  for (const sites of chunk(old, SITES_PER_REQUEST)) {
    await updateInfos(sites.map(({origin}) => dappIdOf(origin)))
    const infoUpdateAt = Date.now()
    const known = sites.filter(({origin}) => dappService.getDapp(origin))
    dappService.patchDapps(Object.fromEntries(known.map(({origin}) => [origin, {infoUpdateAt}])))
  }
}

async function updateInfos(ids: string[]) {
  const infos = await openapi.getDappsInfo({ids})
  const patches = infos
    .filter(info => info.id)
    .map(info => {
      const origin = originOfDappId(info.id)
      return [origin, {origin, info}]
    })
  dappService.patchDapps(Object.fromEntries(patches))
}
