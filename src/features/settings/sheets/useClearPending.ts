import {useTranslation} from 'react-i18next'
import {clearPendingTxs} from '@/core/accounts/apisAddress'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {transactionHistoryService} from '@/core/container'
import {forgetChoices} from '@/core/revoke/selection/revokeSelection'
import {reportError} from '@/platform/crashReports'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'

/** Forgets what the person's own addresses have pending, and with `resetHistory` all that they have sent. */
export function useClearPending(onCleared: () => void) {
  const {t} = useTranslation()
  const {accounts, status} = useMyAccounts({disableAutoFetch: true})

  function clear(resetHistory: boolean) {
    if (!accounts.length && status !== 'success') throw new Error('the accounts are not known')
    for (const {address} of accounts) {
      clearPendingTxs(address)
      if (resetHistory) transactionHistoryService.removeList(address)
    }
    forgetChoices()
    toast.success(t('page.setting.clearPendingToast'))
    onCleared()
  }

  return useAction(clear, {
    onError(error) {
      reportError(error)
      toast.error(t('page.setting.clearPendingFailed'))
    },
  })
}
