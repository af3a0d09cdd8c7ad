import {atom} from 'jotai'
import {useLocalPendingTx} from '@/core/trade/localPendingTx'
import type {RecentSendTx} from './txRecords'

const localSendPendingTxAtom = atom<RecentSendTx | null>(null)

/** The send that shows under the form. Call `runFetchLocalPendingTx` after recording a new one. */
export function useRecentSendPendingTx() {
  return useLocalPendingTx('send', localSendPendingTxAtom)
}
