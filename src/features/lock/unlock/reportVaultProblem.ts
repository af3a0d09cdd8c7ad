import {keyringService} from '@/core/container'
import {lockWallet} from '@/core/lock/apisLock'
import type {Translate} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {reportError} from '@/platform/crashReports'

/**
 * A wallet whose data cannot be read must not look like an empty one, in which a person would start anew. It is locked
 * again, and the answer is false. A wallet that opened in part stays open.
 */
export async function reportVaultProblem(t: Translate): Promise<boolean> {
  const error = keyringService.getVaultError()
  if (error) {
    reportError(error)
    await lockWallet()
    await showAlert({
      title: t('page.unlock.vault.closedTitle'),
      message: t('page.unlock.vault.closed'),
      confirm: t('global.ok'),
    })
    return false
  }
  const unrestored = keyringService.getUnrestoredKeyrings()
  if (unrestored.length) {
    for (const {error: cause} of unrestored) reportError(cause)
    await showAlert({
      title: t('page.unlock.vault.partialTitle'),
      message: t('page.unlock.vault.partial'),
      confirm: t('global.ok'),
    })
  }
  return true
}
