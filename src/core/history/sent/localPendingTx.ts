import {useEffect, useEffectEvent, useState} from 'react'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {transactionHistoryService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {sourceChainOf} from './TxHistoryLists'
import type {RecentTxByKind} from './txRecords'

const POLL_MS = 1000

/**
 * The newest transaction of a form, from the beginning of its push until its outcome has been cleared. A form that was
 * left and opened again finds it too.
 */
export function useLocalPendingTx<K extends keyof RecentTxByKind>(kind: K) {
  const [held, setHeld] = useState<RecentTxByKind[K] | null>(null)
  // A fast chain may have mined one before the next look. Whatever was sent since then is shown all the same.
  const [since, setSince] = useState(Date.now)
  const address = useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount?.address
  const own = isSameAddress(held?.address, address) ? held : null

  const look = useEffectEvent((sender: string) => {
    const underWay = transactionHistoryService.getRecentPendingTxHistory(sender, kind, since)
    const shown = own && storedCopy(own, kind)
    setHeld(shown && shown.createdAt > (underWay?.createdAt ?? 0) ? shown : underWay)
  })
  useEffect(() => {
    if (!address) return
    look(address)
    const timer = setInterval(() => look(address), POLL_MS)
    return () => clearInterval(timer)
  }, [address])

  function clearLocalPendingTxData() {
    setHeld(null)
    setSince(Date.now())
  }
  return {localPendingTxData: own, clearLocalPendingTxData}
}

/** It tells what has become of the transaction. Null when that was dropped. */
function storedCopy<K extends keyof RecentTxByKind>(record: RecentTxByKind[K], kind: K): RecentTxByKind[K] | null {
  const {address, hash} = record
  return transactionHistoryService.getRecentTxHistory(address, hash, sourceChainOf(record), kind) ?? null
}
