/** The transfers of an account: as the remote API lists them, and the newest one that this device has sent. */

import {atom} from 'jotai'
import {useEffect} from 'react'
import {transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {BridgeHistoryRecord} from '@/core/foundation/api/records/bridge'
import type {RecentBridgeTx} from '@/core/history/sent/txRecords'
import {type OrderSource, usePagedOrders} from '@/core/history/usePagedOrders'
import {useTradePoll} from '@/core/trade/form/useTradePoll'
import {useLocalPendingTx} from '@/core/trade/localPendingTx'

const NEWEST = 10

export const bridgeKeyOf = ({chain, detail_url}: BridgeHistoryRecord) => `${chain}-${detail_url}`
export const isPendingBridge = ({status}: BridgeHistoryRecord) => status === 'pending'
/** It has ended without arriving. */
export const isFailedBridge = ({status}: BridgeHistoryRecord) => status !== 'pending' && status !== 'completed'

const TRANSFERS: OrderSource<Awaited<ReturnType<typeof getBridgeList>>, BridgeHistoryRecord> = {
  name: 'bridgeHistory',
  read: getBridgeList,
  ordersOf: page => page.history_list,
  totalOf: page => page.total_cnt,
  keyOf: bridgeKeyOf,
  isUnfinished: ({status}) => status !== 'completed',
}

const localPendingBridgeAtom = atom<RecentBridgeTx | null>(null)

export function useBridgeHistory(address: string | undefined) {
  return usePagedOrders(TRANSFERS, address)
}

/** Follows the account's newest transfer while its form is open. Only the remote API knows when it has arrived. */
export function usePollBridgePendingNumber(address: string | undefined, intervalMs = 10_000) {
  const {data: newest, pollSoon} = useTradePoll('newestBridges', address, readNewest, intervalMs)
  const local = useLocalPendingTx('bridge', localPendingBridgeAtom)
  const held = local.localPendingTxData

  useEffect(() => {
    if (!held) return
    const hashes = hashesOf(held)
    const listed = newest?.find(({from_tx}) => from_tx && hashes.includes(from_tx.tx_id))
    // A transfer that is not listed may just be too new.
    if (!listed || isPendingBridge(listed)) return
    const status = isFailedBridge(listed) ? 'failed' : 'allSuccess'
    if (status !== held.status) transactionHistoryService.completeBridgeTxHistory(held.hash, held.fromChainId, status)
  }, [held, newest])

  return {...local, pollSoon}
}

/** A deposit that was sped up is mined, and listed, under another hash than it was recorded with. */
function hashesOf({address, fromChainId, hash}: RecentBridgeTx): string[] {
  const group = transactionHistoryService
    .getTransactionGroups({address, chainId: fromChainId})
    .find(({txs}) => txs.some(tx => tx.hash === hash))
  return group ? group.txs.flatMap(tx => tx.hash || []) : [hash]
}

export function getBridgeList(address: string, start: number, limit: number) {
  return openapi.getBridgeHistoryList({user_addr: address, start, limit})
}

async function readNewest(address: string): Promise<BridgeHistoryRecord[]> {
  return (await getBridgeList(address, 0, NEWEST)).history_list
}
