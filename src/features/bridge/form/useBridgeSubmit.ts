/*
 * Connects the bridge form to the general signing flow of `useTradeSubmit`. The order's request is
 * what transactions are built from, and its record is what goes into the history once there is a
 * hash. After sending, the form is cleared and the poll is asked to look soon.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import type {usePollBridgePendingNumber} from '@/core/bridge/bridgeHistory'
import {BRIDGE_GA, bridgeWithFullApproval, buildTxs, isOutdated, shownOf} from '@/core/bridge/bridgeOrder'
import type {BridgeForm} from '@/core/bridge/form/useBridge'
import {transactionHistoryService} from '@/core/container'
import {type TradeSubmission, useTradeSubmit} from '@/features/trade/useTradeSubmit'

interface BridgeScreenState {
  account: KeyringAccount | null | undefined
  form: BridgeForm
  poll: Pick<ReturnType<typeof usePollBridgePendingNumber>, 'pollSoon'>
}

/** Signs the selected quote. What is recorded afterwards is the form as it was at the press. */
export function useBridgeSubmit({account, form, poll}: BridgeScreenState): TradeSubmission {
  // May be missing while there is nothing to sign, so the callbacks below check for it.
  const {order} = form
  return useTradeSubmit({
    account,
    ga: BRIDGE_GA,
    chain: form.fromChain,
    refresh: form.refresh,
    builtFrom: order?.request,
    allowsDirect: form.isSupportedChain && !form.inSufficient,
    build: request => buildTxs(account, request),
    shownOf,
    needsReview: isOutdated,
    sendInFull: request => bridgeWithFullApproval(account, request, order?.record),
    // The hash and the time are known only now and are added to the order's prepared record.
    record(_request, hash) {
      if (order) transactionHistoryService.addBridgeTxHistory({...order.record, hash, createdAt: Date.now()})
    },
    // Clearing the amount keeps the transfer just sent from standing ready to be signed again.
    onSent() {
      form.paid.clear()
      poll.pollSoon()
    },
  })
}
