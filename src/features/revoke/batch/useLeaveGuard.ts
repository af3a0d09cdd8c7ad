import {usePreventRemove} from '@react-navigation/native'
import {useEffect} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign} from '@/core/accounts/accountUtils'
import {keyringService} from '@/core/container'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {REVOKE_GA} from '@/core/revoke/apiApprovals'
import type {BatchRevokeTask} from '@/core/revoke/batch/BatchRevokeTask'
import {t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** Nothing is sent while another screen is in front. While `asksFirst`, leaving needs a yes; the lock never does. */
export function useLeaveGuard(task: BatchRevokeTask, {type}: KeyringAccount, asksFirst: boolean) {
  const navigation = useFernoAppNavigation()
  useEffect(() => navigation.addListener('blur', () => task.interrupt()), [navigation, task])

  usePreventRemove(asksFirst, async ({data}) => {
    const isLocked = !keyringService.isUnlocked()
    if (!isLocked && !(await askToStop())) return
    // Whoever has left the wallet to itself would take all for revoked. A device asks its owner each time.
    if (isLocked && isAccountSupportDirectSign(type)) tellUnsent(REVOKE_GA)
    task.pause()
    navigation.dispatch(data.action)
  })
}

function askToStop() {
  return showAlert({
    title: t('page.approvals.stopTheRevokeProcess'),
    message: t('page.approvals.leavingThisPageWillStopTheRevokeProcess'),
    confirm: t('page.signTx.yes'),
    cancel: t('global.Cancel'),
    isDestructive: true,
  })
}
