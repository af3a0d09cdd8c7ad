/** The transfers of an account: as the remote API lists them, and the newest one that this device has sent. */

import {useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {BridgeHistoryRecord} from '@/core/foundation/api/records/bridge'
import {useLocalPendingTx} from '@/core/history/sent/localPendingTx'
import type {RecentBridgeTx} from '@/core/history/sent/txRecords'
import {syncSingleAddress} from '@/core/history/sync/syncAddresses'
import {type OrderSource, usePagedOrders} from '@/core/history/usePagedOrders'
import {renewAfterDelivery} from '@/core/portfolio/sync/renewAfterDelivery'
import {useTradePoll} from '@/core/trade/form/useTradePoll'
import {reportError} from '@/platform/crashReports'

const NEWEST = 10
const POLL_MS = 10_000

export const bridgeKeyOf = ({chain, detail_url}: BridgeHistoryRecord) => `${chain}-${detail_url}`
export const isPendingBridge = ({status}: BridgeHistoryRecord) => status === 'pending'
const hasBridgeArrived = ({status}: BridgeHistoryRecord) => status === 'completed'
/** It has ended without arriving. */
export const isFailedBridge = (record: BridgeHistoryRecord) => !isPendingBridge(record) && !hasBridgeArrived(record)

const TRANSFERS: OrderSource<Awaited<ReturnType<typeof getBridgeList>>, BridgeHistoryRecord> = {
  name: 'bridgeHistory',
  read: getBridgeList,
  ordersOf: page => page.history_list,
  totalOf: page => page.total_cnt,
  keyOf: bridgeKeyOf,
  isUnfinished: record => !hasBridgeArrived(record),
}

export function useBridgeHistory(address: string | undefined) {
  return usePagedOrders(TRANSFERS, address)
}

/** Follows the account's newest transfer while its form is open. Only the remote API knows when it has arrived. */
export function usePollBridgePendingNumber(address: string | undefined, intervalMs = POLL_MS) {
  const {data: newest, pollSoon} = useTradePoll('newestBridges', address, readNewest, intervalMs)
  const local = useLocalPendingTx('bridge')
  const held = local.localPendingTxData

  useEffect(() => {
    if (held && newest) settleIfEnded(held, newest)
  }, [held, newest])

  return {...local, pollSoon}
}

/** Follows the transfers of all accounts once their form is closed. It asks nothing while none is under way. */
export function useFollowTransfers() {
  useQuery({
    queryKey: ['transfersUnderWay'],
    queryFn: settleTransfers,
    refetchInterval: POLL_MS,
    notifyOnChangeProps: [],
  })
}

/** Gives the number of transfers that it has asked about. */
async function settleTransfers(): Promise<number> {
  const followed = transactionHistoryService.getBridgesUnderWay()
  await Promise.all(followed.map(async transfer => settleIfEnded(transfer, await readNewest(transfer.address))))
  return followed.length
}

function settleIfEnded(transfer: RecentBridgeTx, newest: readonly BridgeHistoryRecord[]) {
  const {address, hash, fromChainId} = transfer
  // Meanwhile the address may have left the wallet, or somebody else who follows the transfer may have seen its end.
  const known = transactionHistoryService.getRecentTxHistory(address, hash, fromChainId, 'bridge')
  if (!known) return
  const hashes = hashesOf(transfer)
  const listed = newest.filter(({from_tx}) => from_tx && hashes.includes(from_tx.tx_id))
  const hasArrived = listed.some(hasBridgeArrived)
  // A transfer that is not listed may just be too new.
  if (!hasArrived && (!listed.length || listed.some(isPendingBridge))) return
  const status = hasArrived ? 'allSuccess' : 'failed'
  // Only its chain knows whether a deposit has failed that is not mined yet.
  if (status === known.status || (status === 'failed' && known.status === 'pending')) return
  transactionHistoryService.completeBridgeTxHistory(hash, fromChainId, status)
  // One that has failed may have been refunded.
  renewAfterDelivery(address.toLowerCase()).catch(reportError)
  void syncSingleAddress(address)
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
