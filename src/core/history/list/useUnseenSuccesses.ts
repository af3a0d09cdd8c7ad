import {useEffect, useEffectEvent, useState} from 'react'
import {transactionHistoryService} from '@/core/container'
import {type HistoryScene, useListedOwners} from './useListedOwners'

/**
 * Opening the history counts as seeing the results of the addresses that it shows. Their marks stay for this visit. Only
 * the history of one token over all addresses shows too few of them.
 */
export function useUnseenSuccesses(forScene: HistoryScene, isOfToken: boolean): readonly string[] {
  const [successList] = useState(() => [...transactionHistoryService.getSucceedList()])
  const {addresses, usesAll} = useListedOwners(forScene)
  const clear = useEffectEvent(() => {
    if (usesAll) transactionHistoryService.clearListedResults(addresses)
    else for (const address of addresses) transactionHistoryService.clearSuccessAndFailList(address)
  })
  const seen = usesAll && isOfToken ? '' : addresses.join()
  useEffect(() => {
    if (seen) clear()
  }, [seen])
  return successList
}
