import {useSyncExternalStore} from 'react'
import {transactionHistoryService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import {isSameCall} from '@/core/history/sent/TransactionGroup'
import type {RequestContext, TxHistoryRecord} from '@/core/history/sent/txRecords'
import type {SafeIdentity} from '../client/safeRecords'

/** One place in a Safe's queue. Only one of the transactions there can be executed. */
interface QueuePlace extends Pick<SafeIdentity, 'safeAddress' | 'chainId'> {
  nonce: number
}

/** What the history keeps with an execution. */
export function executionContext({safeAddress, nonce}: QueuePlace): RequestContext {
  return {execution: {safeAddress, nonce}}
}

/** The Safe that pays, if the request has one carry out a transaction. */
export function executingSafe({execution}: RequestContext = {}): string | undefined {
  return isRecord(execution) ? String(execution.safeAddress) : undefined
}

/**
 * This wallet has sent an execution that is pending, or mined but unknown yet to the node that tells the Safe's nonce.
 * Another one would revert, and cost its gas.
 */
export function isBeingExecuted({safeAddress, chainId, nonce}: QueuePlace): boolean {
  const isMeant = ({$ctx: {execution} = {}}: TxHistoryRecord) =>
    isRecord(execution) && execution.nonce === nonce && isSameAddress(String(execution.safeAddress), safeAddress)
  return transactionHistoryService.getTransactionGroups({chainId}).some(({isPending, hasFailed, maxGasTx, txs}) => {
    const execution = txs.find(isMeant)
    return execution !== undefined && !hasFailed && (isPending || isSameCall(execution, maxGasTx))
  })
}

/** Gives the function that stops listening. */
export function onTxChange(listener: () => void) {
  eventBus.on(EVENTS.RELOAD_TX, listener)
  return () => void eventBus.off(EVENTS.RELOAD_TX, listener)
}

export function useIsBeingExecuted(place: QueuePlace): boolean {
  return useSyncExternalStore(onTxChange, () => isBeingExecuted(place))
}
