import type {ChainId} from '@/core/foundation/chains/Chain'
import {strip0x} from '@/core/foundation/format/address'
import type {GasPrices, RequestContext, ReviewedAction, TxHistoryRecord} from './txRecords'

/** What was pushed for one nonce: the first transaction and those that sped it up or cancelled it. */
export class TransactionGroup {
  readonly txs: TxHistoryRecord[]
  readonly $ctx?: RequestContext
  readonly action?: ReviewedAction
  readonly address: string
  readonly nonce: number
  readonly chainId: ChainId
  /** The record whose state is the group's. */
  readonly maxGasTx: TxHistoryRecord
  readonly originTx: TxHistoryRecord
  readonly isPending: boolean
  readonly isCompleted: boolean
  readonly isSynced: boolean
  readonly isSubmitFailed: boolean
  readonly isWithdrawed: boolean
  readonly isFailed: boolean
  /** It reverted, was refused or was withdrawn: nothing has moved. */
  readonly hasFailed: boolean
  readonly createdAt: number
  readonly completedAt?: number
  readonly keyringType?: string

  constructor({txs}: {txs: [TxHistoryRecord, ...TxHistoryRecord[]]}) {
    const [first] = txs
    const maxGasTx = findMaxGasTx(txs)
    this.txs = txs
    this.$ctx = maxGasTx.$ctx ?? first.$ctx
    this.action = first.action
    this.address = first.address
    this.nonce = first.nonce
    this.chainId = first.chainId
    this.maxGasTx = maxGasTx
    this.originTx = txs.reduce((oldest, tx) => (tx.createdAt < oldest.createdAt ? tx : oldest))
    this.isPending = Boolean(maxGasTx.isPending)
    this.isCompleted = Boolean(maxGasTx.isCompleted)
    this.isSynced = Boolean(maxGasTx.isSynced)
    this.isSubmitFailed = Boolean(maxGasTx.isSubmitFailed)
    this.isWithdrawed = Boolean(maxGasTx.isWithdrawed)
    this.isFailed = Boolean(maxGasTx.isFailed)
    this.hasFailed = this.isFailed || this.isSubmitFailed || this.isWithdrawed
    this.createdAt = this.originTx.createdAt || 0
    this.completedAt = maxGasTx.completedAt
    this.keyringType = maxGasTx.keyringType
  }
}

/** Whichever was mined decides. Until then the one that the chain will most likely take: the highest gas price. */
export function findMaxGasTx(txs: [TxHistoryRecord, ...TxHistoryRecord[]]): TxHistoryRecord {
  return txs.reduce((best, tx) => {
    const byRank = rank(tx) - rank(best)
    return byRank < 0 || (byRank === 0 && gasPriceOf(tx) > gasPriceOf(best)) ? tx : best
  })
}

function rank(tx: TxHistoryRecord): number {
  if (tx.isCompleted) return 0
  if (tx.isWithdrawed) return 2
  return tx.isSubmitFailed ? 3 : 1
}

/** Wei for a unit of gas. */
export function gasPriceOf({rawTx}: {rawTx: GasPrices}): number {
  return Number(rawTx.gasPrice || rawTx.maxFeePerGas || 0)
}

/** Wei for a unit of gas that goes to the miner. Of a plain gas price that may be all. */
export function gasTipOf({rawTx}: Pick<TxHistoryRecord, 'rawTx'>): number {
  return Number(rawTx.maxPriorityFeePerGas || rawTx.gasPrice || 0)
}

/** A speed-up does what the first transaction was meant to do, a cancellation does not. */
export function isSameCall(one: TxHistoryRecord, other: TxHistoryRecord): boolean {
  const callOf = ({rawTx: {to, value, data}}: TxHistoryRecord) =>
    [to ?? '', strip0x(value ?? '').replace(/^0+/, ''), strip0x(data ?? '')].join().toLowerCase()
  return callOf(one) === callOf(other)
}
