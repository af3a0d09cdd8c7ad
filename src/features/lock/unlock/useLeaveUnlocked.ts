import {useTranslation} from 'react-i18next'
import {hasVisibleAccounts} from '@/core/accounts/apisAccount'
import {isUnlocked} from '@/core/lock/apisLock'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {reportVaultProblem} from './reportVaultProblem'
import {hideUnlockFailure} from './unlockToasts'
import {useUnlockApp} from './useUnlockApp'

/** `checkUnlocked` leaves the unlock screen if the wallet is open, whoever opened it. */
export function useLeaveUnlocked(navigation: Parameters<typeof resetNavigationTo>[0]) {
  const {hasLeftFromUnlock, afterLeaveFromUnlock} = useUnlockApp()
  const {t} = useTranslation()

  async function checkUnlocked() {
    if (!isUnlocked()) return
    hideUnlockFailure()
    if (!(await reportVaultProblem(t))) return
    // A wallet without addresses begins with the first steps, once. Later its owner knows them.
    const isHome = (await hasVisibleAccounts()) || hasLeftFromUnlock
    if (!isUnlocked()) return
    resetNavigationTo(navigation, isHome ? 'Home' : 'GetStarted2024')
    afterLeaveFromUnlock()
  }

  return {checkUnlocked}
}
