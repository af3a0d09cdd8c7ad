import {isTestnetChainId} from '@/core/foundation/chains/findChain'
import {largestFirst} from '@/core/foundation/lists'
import {type DatedEntry, markFirstItems, timeOf} from '../list/listEntries'
import type {TransactionGroup} from './TransactionGroup'

const RECENT_MS = 3_600_000
const MOST_RECENT = 3

export interface RecentSendEntry {
  toAddress: string
  /** Seconds since the epoch. */
  time: number
}

/** The sends among these transactions under their dates, and the recipients of the last hour. The newest come first. */
export function recentSendsOf(groups: readonly TransactionGroup[]) {
  const now = Date.now()
  const markedList = markFirstItems(largestFirst(groups.filter(isSend), group => timeOf(group) ?? now))
  const recent = markedList.filter(({time}) => now - time <= RECENT_MS)
  return {markedList, recentHistory: recent.flatMap(paidRecipient).slice(0, MOST_RECENT)}
}

function isSend({$ctx, chainId, maxGasTx}: TransactionGroup): boolean {
  return $ctx?.ga?.source === 'sendToken' && !isTestnetChainId(chainId) && !maxGasTx.action?.actionData.cancelTx
}

function paidRecipient({data, time}: DatedEntry<TransactionGroup>): RecentSendEntry[] {
  const toAddress = data.maxGasTx.action?.actionData.send?.to
  return toAddress && !data.isPending && !data.hasFailed ? [{toAddress, time: time / 1000}] : []
}
