import {preferenceService} from '@/core/container'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {navigationRef} from '@/ui/navigation/navigationRef'
import {useImportAddressProc} from './useImportAddressProc'

/** Recorded when an import begins to wait for the first password. */
export type ConfirmStep = Parameters<typeof preferenceService.setReportActionTs>[0]

/** Gives the check for a missing password. When it answers true, the password step is open and will run the import. */
export function useFirstPasswordStep(confirmStep: ConfirmStep) {
  const {shouldRedirectToSetPasswordBefore2024} = useSetPasswordFirst()
  const {setConfirmCB} = useImportAddressProc()

  return async (runImport: () => Promise<void>) => {
    const goal = {backScreen: RootNames.ImportSuccess2024, isFirstImportPassword: true}
    if (!(await shouldRedirectToSetPasswordBefore2024(goal))) return false
    preferenceService.setReportActionTs(confirmStep)
    setConfirmCB(() => runImport().then(leavePasswordStep))
    return true
  }
}

/** That step has no way back, and it covers what an import has to say when it does not end on the success screen. */
function leavePasswordStep() {
  if (getLatestNavigationName() === RootNames.SetPassword2024) navigationRef.goBack()
}
