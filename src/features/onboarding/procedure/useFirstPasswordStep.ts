import {preferenceService} from '@/core/container'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {type WaitingImport, waitingImports} from './waitingImports'

/** Recorded when an import begins to wait for the first password. */
export type ConfirmStep = Parameters<typeof preferenceService.setReportActionTs>[0]

/**
 * Gives the check for a missing password. When it answers true, the password step is open and will run the import, or
 * the person has left.
 */
export function useFirstPasswordStep(confirmStep: ConfirmStep) {
  const {shouldRedirectToSetPasswordBefore2024} = useSetPasswordFirst()

  return (runImport: WaitingImport, visit: AbortSignal) =>
    shouldRedirectToSetPasswordBefore2024({
      backScreen: RootNames.ImportSuccess2024,
      visit,
      restoresBackup: confirmStep === REPORT_TIMEOUT_ACTION_KEY.IMPORT_SEED_PHRASE_RESTORE_CONFIRM,
      holdImport() {
        preferenceService.setReportActionTs(confirmStep)
        return waitingImports.put(runImport)
      },
    })
}
