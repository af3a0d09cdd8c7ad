import {compare, validateStrict} from 'compare-versions'
import {BUILD_CHANNEL} from '@/core/foundation/config/buildFlags'
import {APP_URLS, APP_VERSIONS} from '@/core/foundation/config/constants'
import {fetchReleaseNotes, fetchVersionFile} from './selfHost'
import {lookUpStoreListing} from './storeListing'

export interface RemoteVersionInfo {
  /** The newest that is known. */
  version: string
  /** What Update opens on iOS. */
  downloadUrl: string
  /** What Update opens on Android. When empty, the download page opens inside the app. */
  externalUrlToOpen: string
  storeUrl: string | null
  /** The build channel at the time of the check. */
  source: string
  couldUpgrade: boolean
  /** Markdown. */
  changelog: string
}

export interface UpgradeOptions {
  forceLocalVersion?: string
}

/**
 * Asks the store for a newer release. Without a `storeVersion` the store did not tell, and `couldUpgrade` says nothing.
 * Rejects when the versions cannot be compared.
 */
export async function getUpgradeInfo({forceLocalVersion}: UpgradeOptions = {}) {
  const localVersion = forceLocalVersion || APP_VERSIONS.forCheckUpgrade
  const [listing, selfHostUpgrade] = await Promise.all([lookUpStoreListing().catch(() => null), fetchVersionFile()])
  const version = listing?.version ?? localVersion
  const storeUrl = listing?.url ?? APP_URLS.STORE_URL
  const finalRemoteInfo: RemoteVersionInfo = {
    version,
    downloadUrl: storeUrl,
    externalUrlToOpen: storeUrl,
    storeUrl,
    source: BUILD_CHANNEL,
    // Before the notes: only a valid version becomes part of their address.
    couldUpgrade: isNewer(version, localVersion),
    changelog: await fetchReleaseNotes(version),
  }
  return {localVersion, storeVersion: listing?.version ?? null, selfHostUpgrade, finalRemoteInfo}
}

export function isNewer(version: string, than: string): boolean {
  const invalid = [version, than].find(text => !validateStrict(text))
  if (invalid !== undefined) throw new Error(`"${invalid}" is no semantic version`)
  return compare(version, than, '>')
}
