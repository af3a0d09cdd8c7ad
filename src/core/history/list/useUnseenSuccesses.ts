import {useEffect, useState} from 'react'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {transactionHistoryService} from '@/core/container'
import type {HistoryScene} from './useHistoryList'

/** Opening the history counts as seeing the results of the addresses that it shows. Their marks stay for this visit. */
export function useUnseenSuccesses(forScene: HistoryScene): readonly string[] {
  const [successList] = useState(() => [...transactionHistoryService.getSucceedList()])
  const {isSceneUsingAllAccounts, finalSceneCurrentAccount} = useSceneAccountInfo({forScene})
  const address = finalSceneCurrentAccount?.address
  useEffect(() => {
    if (isSceneUsingAllAccounts) transactionHistoryService.clearSuccessAndFailList()
    else if (address) transactionHistoryService.clearSuccessAndFailList(address)
  }, [isSceneUsingAllAccounts, address])
  return successList
}
