import {getDefaultStore} from 'jotai'
import {preferenceService} from '@/core/container'
import {sleep} from '@/core/foundation/sleep'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'
import {reportError} from '@/platform/crashReports'
import {ALL_KINDS, ASSET_KINDS, type AssetKind, type AssetRecords} from '../assetKinds'
import {assetAtom, updateLists} from './assetsMap'
import {isShown, setFailed, showAddresses, whileLoading} from './loadState'
import {readTopAddresses} from './readTopAddresses'

interface LoadOptions {
  disableToken?: boolean
  disableDefi?: boolean
  disableNFT?: boolean
  /** In place of the leading own addresses. */
  realTimeAddresses?: readonly string[]
}

const store = getDefaultStore()

/** Reads from the cache what the map still lacks. It resolves when the tokens are in; the other kinds follow. */
export async function getCacheTop10Assets(options: LoadOptions = {}): Promise<void> {
  const addresses = options.realTimeAddresses ?? (await readTopAddresses())
  if (!addresses) return
  showAddresses(addresses)
  const lacking = (kind: AssetKind) => addresses.filter(address => !hasList(kind, address))
  if (!options.disableToken) await batchLoadCacheTokens(lacking('tokens')).catch(reportError)
  if (!options.disableDefi) batchLoadCacheDefi(lacking('portfolios')).catch(reportError)
  if (!options.disableNFT) batchLoadCacheNFT(lacking('nfts')).catch(reportError)
}

/** Fetches, one address after the other, the lists that have expired; with `force`, all of them. */
export async function checkIsExpireAndUpdate(
  force = false,
  options: LoadOptions & {ignoreLoading?: boolean} = {},
): Promise<void> {
  const addresses = options.realTimeAddresses ?? (await readTopAddresses())
  if (!addresses) return
  showAddresses(addresses)
  const loadAll = async () => {
    for (const address of addresses) await Promise.all(kindsOf(options).map(kind => syncList(kind, address, force)))
    // Lets the screen draw the lists before it hears that the load has ended.
    await sleep(0)
  }
  await whileLoading(loadAll, {isQuiet: options.ignoreLoading})
}

/**
 * For a screen that comes to the front. Most often nothing has expired, so the sign of a refresh shows only while the
 * amounts lack an address.
 */
export function renewExpiredAssets(addresses: readonly string[]): Promise<void> {
  const options = {disableNFT: true, realTimeAddresses: addresses}
  const isWhole = kindsOf(options).every(kind => addresses.every(address => hasList(kind, address)))
  return checkIsExpireAndUpdate(false, {...options, ignoreLoading: isWhole})
}

export async function batchLoadCacheTokens(addresses: readonly string[], settings?: UserTokenSettings): Promise<void> {
  if (addresses.length) await whileLoading(() => readLists('tokens', addresses, settings))
}

export function batchLoadCacheDefi(addresses: readonly string[], settings?: UserTokenSettings): Promise<void> {
  return readLists('portfolios', addresses, settings)
}

export function batchLoadCacheNFT(addresses: readonly string[], settings?: UserTokenSettings): Promise<void> {
  return readLists('nfts', addresses, settings)
}

/** Takes over what was just written into the cache, also when that is an empty list. */
export async function reloadList<Kind extends AssetKind>(kind: Kind, address: string): Promise<void> {
  const {cache} = ASSET_KINDS[kind]
  const isExpired = await cache.isExpired(address)
  publish(kind, [[address, await cache.read(address)]])
  if (!isExpired) setFailed(kind, address, false)
}

/** An address without rows stays unknown: it may never have been fetched. */
async function readLists<Kind extends AssetKind>(
  kind: Kind,
  addresses: readonly string[],
  settings?: UserTokenSettings,
) {
  if (!addresses.length) return
  const lists = [...(await ASSET_KINDS[kind].cache.readAll(addresses))].filter(([, items]) => items.length)
  publish(kind, lists, settings)
}

async function syncList<Kind extends AssetKind>(kind: Kind, address: string, force: boolean) {
  const {cache} = ASSET_KINDS[kind]
  try {
    const list = hasList(kind, address) ? await cache.refresh(address, {force}) : await cache.sync(address, {force})
    if (list) publish(kind, [[address, list.items]])
    setFailed(kind, address, list ? !list.isComplete : false)
  } catch {
    setFailed(kind, address, true)
  }
}

function publish<Kind extends AssetKind>(
  kind: Kind,
  lists: readonly (readonly [string, AssetRecords[Kind][]])[],
  settings = preferenceService.getUserTokenSettingsSync(),
) {
  // An address may have left while its list was loading.
  const shown = lists.filter(([address]) => isShown(address))
  const built = shown.map(([address, items]) => [address, ASSET_KINDS[kind].build(items, settings)] as const)
  updateLists(kind, built)
}

function hasList(kind: AssetKind, address: string): boolean {
  return Boolean(store.get(assetAtom)[address.toLowerCase()]?.[kind])
}

function kindsOf({disableToken, disableDefi, disableNFT}: LoadOptions): AssetKind[] {
  const disabled = {tokens: disableToken, portfolios: disableDefi, nfts: disableNFT}
  return ALL_KINDS.filter(kind => !disabled[kind])
}
