import {usePreventRemove} from '@react-navigation/native'
import {useEffect} from 'react'
import {keyringService} from '@/core/container'
import type {BatchRevokeTask} from '@/core/revoke/batch/BatchRevokeTask'
import {t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** Nothing is sent while another screen is in front. While `asksFirst`, leaving needs a yes; the lock never does. */
export function useLeaveGuard(task: BatchRevokeTask, asksFirst: boolean) {
  const navigation = useFernoAppNavigation()
  useEffect(() => navigation.addListener('blur', () => task.interrupt()), [navigation, task])

  usePreventRemove(asksFirst, async ({data}) => {
    if (keyringService.isUnlocked() && !(await askToStop())) return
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
