import {type PrimitiveAtom, useAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {transactionHistoryService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {sourceChainOf} from '@/core/history/sent/TxHistoryLists'
import type {RecentTxByKind} from '@/core/history/sent/txRecords'

const POLL_MS = 1000

type Kind = keyof RecentTxByKind

/** It waits for its receipt or, having left one chain, for its arrival on the other. */
export function isInFlight({status}: RecentTxByKind[Kind]): boolean {
  return status === 'pending' || status === 'fromSuccess'
}

/** The stored copy of a record once its status has changed. Null when its transaction was dropped or cleared. */
function fetchRefreshLocalData<K extends Kind>(record: RecentTxByKind[K], kind: K): RecentTxByKind[K] | null {
  const stored = transactionHistoryService.getRecentTxHistory(record.address, record.hash, sourceChainOf(record), kind)
  return stored?.status === record.status ? record : (stored ?? null)
}

/** Holds the newest pending transaction of a form in the atom, and follows it to its end. */
export function useLocalPendingTx<K extends Kind>(kind: K, heldAtom: PrimitiveAtom<RecentTxByKind[K] | null>) {
  const [held, setHeld] = useAtom(heldAtom)
  const address = useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount?.address

  function readOf(sender?: string) {
    if (sender) setHeld(transactionHistoryService.getRecentPendingTxHistory(sender, kind))
  }

  const onAccount = useEffectEvent(readOf)
  useEffect(() => onAccount(address), [address])

  useEffect(() => {
    if (!held || !isInFlight(held)) return
    const timer = setInterval(() => setHeld(fetchRefreshLocalData(held, kind)), POLL_MS)
    return () => clearInterval(timer)
  }, [held, kind, setHeld])

  return {
    // The account may have changed while a transaction was being signed.
    localPendingTxData: isSameAddress(held?.address, address) ? held : null,
    clearLocalPendingTxData: () => setHeld(null),
    runFetchLocalPendingTx: () => readOf(address),
  }
}
