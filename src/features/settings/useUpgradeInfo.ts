import {useAtom, useAtomValue, useSetAtom} from 'jotai'
import {useRef} from 'react'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {createGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import type {UpgradeOptions} from '@/core/settings/version/getUpgradeInfo'
import {checkUpgradeAtom, localVersionAtom, remoteVersionAtom} from '@/core/settings/version/upgradeState'
import {t} from '@/i18n'
import {toast} from '@/ui/classic/toast'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

const AT_BOTTOM = {position: toast.positions.BOTTOM}

/** The installed version, the newest one that is known, and the check that a person asks for. */
export function useUpgradeInfo() {
  const localVersion = useAtomValue(localVersionAtom)
  const remoteVersion = useAtomValue(remoteVersionAtom)
  const checkUpgrade = useSetAtom(checkUpgradeAtom)
  const isSheetOpen = useRef(false)

  function offerUpgrade() {
    isSheetOpen.current = true
    const onDismiss = () => {
      isSheetOpen.current = false
    }
    createGlobalBottomSheetModal({name: 'TIP_UPGRADE', bottomSheetModalProps: {onDismiss}})
  }

  async function checkAndTell(visit: AbortSignal, options?: UpgradeOptions) {
    if (isSheetOpen.current) return
    const found = await checkUpgrade(options)
    if (visit.aborted) return
    if (!found) tellFailure()
    else if (found.couldUpgrade) offerUpgrade()
    else toast.success(t('page.setting.upgrade.latest'), AT_BOTTOM)
  }

  const check = useVisitAction(checkAndTell, {onError: tellFailure})
  return {localVersion, remoteVersion, isChecking: check.isBusy, triggerCheckVersion: check.run}
}

function tellFailure() {
  toast.info(t('page.setting.upgrade.checkFailed'), AT_BOTTOM)
}

/** Lets an internal build pass for an older one until its next start, to try the update. */
export function useForceLocalVersionForNonProduction() {
  const [currentLocalVersion, setLocalVersion] = useAtom(localVersionAtom)
  const {triggerCheckVersion} = useUpgradeInfo()

  function forceLocalVersion(version: string) {
    if (!isNonPublicProductionEnv) return
    setLocalVersion(version)
    void triggerCheckVersion({forceLocalVersion: version})
  }

  return {currentLocalVersion, forceLocalVersion}
}
