import {atom, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {BUILD_CHANNEL} from '@/core/foundation/config/buildFlags'
import {APP_URLS, APP_VERSIONS} from '@/core/foundation/config/constants'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {reportError} from '@/platform/crashReports'
import {getUpgradeInfo, isNewer, type RemoteVersionInfo, type UpgradeOptions} from './getUpgradeInfo'

/** The answer of the last check that the store answered. */
export const remoteVersionAtom = atomByMMKV<RemoteVersionInfo>('@RemoteVersionMMKV', {
  version: APP_VERSIONS.fromNative,
  downloadUrl: APP_URLS.DOWNLOAD_PAGE,
  externalUrlToOpen: '',
  storeUrl: null,
  source: BUILD_CHANNEL,
  couldUpgrade: false,
  changelog: '',
})

/** What the settings show as installed. Internal builds can pretend another one. */
export const localVersionAtom = atom(APP_VERSIONS.forCheckUpgrade)

/** Checks and stores the answer. Gives nothing when the store did not tell: an update that was known stays on offer. */
export const checkUpgradeAtom = atom(null, async (get, set, options?: UpgradeOptions) => {
  const {localVersion, storeVersion, finalRemoteInfo} = await getUpgradeInfo(options)
  if (storeVersion !== null) {
    set(remoteVersionAtom, finalRemoteInfo)
    return finalRemoteInfo
  }
  const known = get(remoteVersionAtom)
  const isInstalledNow = known.couldUpgrade && !isNewer(known.version, localVersion)
  if (isInstalledNow) set(remoteVersionAtom, {...known, couldUpgrade: false})
  return undefined
})

/** Looks for an update in silence, once for each start. */
export function useCheckUpgradeOnAppTop() {
  const check = useSetAtom(checkUpgradeAtom)
  useEffect(() => void check().catch(reportError), [check])
}
