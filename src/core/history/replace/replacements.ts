/** A pending transaction gives way to another one with the same nonce and a higher gas price. */

import type {KeyringAccount} from '@/core/accounts/Account'
import {customTestnetService, transactionBroadcastWatcherService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChainByID} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {intToHex} from '@/core/foundation/format/amounts'
import {whileHere} from '@/core/foundation/navigation/whileHere'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {t} from '@/i18n'
import {gasPriceOf, gasTipOf, type TransactionGroup} from '../sent/TransactionGroup'
import type {TxGroupKey, TxHistoryRecord} from '../sent/txRecords'

export type Replacement = 'speedUp' | 'cancel'

/**
 * The group as it is stored now, if it is the next one that its chain can mine. A screen's copy may be seconds old and
 * lack a cancellation: hurrying that copy would revive the cancelled payment.
 */
export function findReplaceable({address, chainId, nonce}: TxGroupKey): TransactionGroup | undefined {
  const pendings = transactionHistoryService.getList(address).pendings.filter(group => group.chainId === chainId)
  if (pendings.some(group => group.nonce < nonce)) return undefined
  return pendings.find(group => group.nonce === nonce && !group.isWithdrawed)
}

/** Has the person review and sign the replacement, which then joins the group. */
export async function sendReplacement(kind: Replacement, pressed: TransactionGroup, account: KeyringAccount) {
  const marketPrice = await highestMarketPrice(pressed.chainId, account, pressed.maxGasTx.rawTx)
  // It may have been mined or cancelled while the market was asked.
  const group = findReplaceable(pressed)
  if (!group) throw new Error(t('page.activities.signedTx.tips.canNotCancel'))
  const {maxGasTx, chainId} = group
  // The transaction with the highest price is the person's last word: after a cancellation, that is the cancellation.
  const {from, to, value, data} = maxGasTx.rawTx
  // Hurried through the public pool, a guarded swap would be open to those from whom the person hid it.
  const hurried = {to, value, data, isSpeedUp: true, swapPreferMEVGuarded: maxGasTx.pushType === 'mev'}
  const tx = {
    ...(kind === 'speedUp' ? hurried : {to: from, value: '0x0', isCancel: true}),
    from,
    chainId,
    nonce: intToHex(group.nonce),
    gasPrice: intToHex(Math.max(2 * gasPriceOf(maxGasTx), marketPrice)),
    maxPriorityFeePerGas: intToHex(2 * gasTipOf(maxGasTx)),
    reqId: maxGasTx.reqId,
  }
  // What an execution moves stays the Safe's when it is hurried. Any other keeps the context of the first record.
  const execution = kind === 'speedUp' ? maxGasTx.$ctx?.execution : undefined
  const request = {method: 'eth_sendTransaction', params: [tx], ...(execution ? {$ctx: {execution}} : undefined)}
  await sendRequest({data: request, session: INTERNAL_REQUEST_SESSION, account})
}

/** Whole wei for a unit of gas. It fails once the person has left: the price is for a review that opens next. */
export async function highestMarketPrice(chainId: ChainId, account: KeyringAccount, tx?: ApiTx): Promise<number> {
  const chain = findChainByID(chainId)
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  const levels = await whileHere(async () =>
    chain.isTestnet
      ? customTestnetService.getGasMarket({chainId})
      : gasMarketV2(tx ? {chain, tx} : {chainId: chain.serverId}, account),
  )
  if (!levels.length) throw new Error(t('page.signTx.noGasPrices'))
  return Math.round(Math.max(...levels.map(level => level.price)))
}

/** The remote API still holds it back, waiting for gas to become cheap. */
export function isHeldBack(tx: Pick<TxHistoryRecord, 'pushType' | 'hash'> | undefined): boolean {
  return tx?.pushType === 'low_gas' && !tx.hash
}

/** Takes back what the remote API has not pushed yet. It costs no gas. */
export async function withdrawRequest(reqId: string) {
  await openapi.withdrawTx(reqId)
  await transactionBroadcastWatcherService.queryTxRequests()
}
