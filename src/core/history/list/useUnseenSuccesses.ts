import {useEffect, useEffectEvent, useState} from 'react'
import {transactionHistoryService} from '@/core/container'
import {type HistoryScene, useListedOwners} from './useListedOwners'

/** Opening the history counts as seeing the results of the addresses that it shows. Their marks stay for this visit. */
export function useUnseenSuccesses(forScene: HistoryScene): readonly string[] {
  const [successList] = useState(() => [...transactionHistoryService.getSucceedList()])
  const {addresses, usesAll} = useListedOwners(forScene)
  const clear = useEffectEvent(() => {
    if (usesAll) transactionHistoryService.clearListedResults(addresses)
    else for (const address of addresses) transactionHistoryService.clearSuccessAndFailList(address)
  })
  const shown = addresses.join()
  useEffect(() => {
    if (shown) clear()
  }, [shown])
  return successList
}
