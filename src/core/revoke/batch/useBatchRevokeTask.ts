import {useAtomValue} from 'jotai'
import {useEffect, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, eventBus} from '@/core/foundation/events/eventBus'
import {onAppState} from '@/platform/appState'
import type {AssetApprovalSpender} from '../approvals/ApprovalItem'
import {BatchRevokeTask} from './BatchRevokeTask'

/** The task of one screen. When that goes, the row under way is finished and no other is begun. */
export function useBatchRevokeTask(account: KeyringAccount, spenders: readonly AssetApprovalSpender[]) {
  const [task] = useState(() => new BatchRevokeTask(account, spenders))
  const progress = useAtomValue(task.progressAtom)

  useEffect(() => {
    const hearGasAccount = (cannotPay: boolean) => task.setGasAccountCannotPay(cannotPay)
    eventBus.on(EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, hearGasAccount)
    const stopWatching = onAppState(state => {
      if (state === 'background') task.pause()
    })
    return () => {
      eventBus.off(EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, hearGasAccount)
      stopWatching()
      task.pause()
    }
  }, [task])

  return {
    task,
    ...progress,
    totalApprovals: progress.list.length,
    revokedApprovals: progress.list.filter(({$status}) => $status?.status === 'success').length,
  }
}
