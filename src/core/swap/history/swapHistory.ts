/** The swaps of an account: as the remote API lists them, and the newest one that this device has sent. */

import {atom, getDefaultStore} from 'jotai'
import {useEffect} from 'react'
import {swapService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {SwapTrade, SwapTradePage} from '@/core/foundation/api/records/swap'
import {useLocalPendingTx} from '@/core/history/sent/localPendingTx'
import {type OrderSource, usePagedOrders} from '@/core/history/usePagedOrders'
import {useTradePoll} from '@/core/trade/form/useTradePoll'

/**
 * The red dot depends on this many swaps from the top of the list. One that ends further down does
 * not light it.
 */
const NEWEST = 20

/**
 * The chain is part of the key, so the same transaction id on two chains stays two swaps.
 */
export const swapKeyOf = ({chain, tx_id}: SwapTrade) => `${tx_id}${chain}`
export const isPendingSwap = ({status}: SwapTrade) => status === 'Pending'
export const isFailedSwap = ({status}: SwapTrade) => status === 'Failed'

const SWAPS: OrderSource<SwapTradePage, SwapTrade> = {
  name: 'swapHistory',
  read: getSwapList,
  ordersOf: page => page.history_list,
  totalOf: page => page.total_cnt,
  keyOf: swapKeyOf,
  // A status that is neither Finished nor Failed counts as unfinished, even one that this code
  // does not know by name.
  isUnfinished: swap => swap.status !== 'Finished' && !isFailedSwap(swap),
}

/** A swap has ended since the history was last opened. */
export const swapHistoryRedDotAtom = atom(false)
/**
 * There is one flag for the whole app, not one for each account, and writing to the default store
 * needs no hook.
 */
const setRedDot = (isOn: boolean) => getDefaultStore().set(swapHistoryRedDotAtom, isOn)

export function useSwapHistory(address: string | undefined) {
  return usePagedOrders(SWAPS, address)
}

/** Follows the account's swaps while their form is open. */
export function usePollSwapPendingNumber(address: string | undefined, intervalMs = 10_000) {
  const {data: newest, pollSoon} = useTradePoll('newestSwaps', address, readNewest, intervalMs)
  const local = useLocalPendingTx('swap')
  const localStatus = local.localPendingTxData?.status

  useEffect(() => {
    if (!address || !newest) return
    const opened = swapService.getOpenSwapHistoryTs(address)
    // The opening time is in milliseconds and the finish time in seconds. Opened at 1700000000500
    // becomes 1700000000.5, so a swap that finished at 1700000001 lights the dot and one at
    // 1700000000 does not. With no opening time stored, the first answer only stores one, which
    // keeps older swaps from lighting it.
    if (opened) setRedDot(newest.some(swap => !isPendingSwap(swap) && swap.finished_at > opened / 1000))
    else swapService.setOpenSwapHistoryTs(address)
  }, [address, newest])
  // A swap sent from this device lights the dot as soon as its local status leaves pending,
  // without waiting for the next poll.
  useEffect(() => {
    if (localStatus && localStatus !== 'pending') setRedDot(true)
  }, [localStatus])

  return {
    ...local,
    pollSoon,
    // The stored time has to move on together with the flag, or the next answer would light the
    // dot again for the same swaps.
    clearSwapHistoryRedDot() {
      setRedDot(false)
      if (address) swapService.setOpenSwapHistoryTs(address)
    },
  }
}

async function readNewest(address: string): Promise<SwapTrade[]> {
  return (await getSwapList(address, 0, NEWEST)).history_list
}

function getSwapList(address: string, start: number, limit: number): Promise<SwapTradePage> {
  return openapi.getSwapTradeList({user_addr: address, start: String(start), limit: String(limit)})
}
