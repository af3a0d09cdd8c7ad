import {useEffect, useEffectEvent} from 'react'
import {gasAccountService, transactionHistoryService} from '@/core/container'
import {isAnswerLost} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {DepositReport} from '@/core/foundation/api/records/gasAccount'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {forgetRefusals} from '@/core/foundation/api/requireTaken'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress, strip0x} from '@/core/foundation/format/address'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {isSameCall} from '@/core/history/sent/TransactionGroup'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {reportError} from '@/platform/crashReports'
import {getActiveLogin, useActiveLogin} from '../gasAccountSig'
import {useRefreshGasAccount} from '../useRefreshGasAccount'
import {useUncreditedPayments} from '../useUncreditedPayments'
import {depositAddressOn} from './depositRules'

/** Tells the service of the logged-in account's deposits that it has not taken yet. True if it took any. */
export const reportDeposits = oneAtATime(async () => {
  const login = getActiveLogin()
  if (!login) return false
  const reports = gasAccountService.getUnreportedDeposits(login.accountId)
  const taken = await Promise.all(reports.map(report => send(report, login.sig)))
  return taken.includes(true)
})

async function send(report: DepositReport, sig: string): Promise<boolean> {
  const {hash, isVoid} = fateOf(report)
  try {
    // A report that is repeated changes nothing, but it may be refused. So the probe only asks whether somebody answers.
    await recovery.watch(
      'gas account deposits',
      () => openapi.rechargeGasAccount({sig, ...report, tx_id: hash}),
      () => openapi.getGasAccountInfo({sig, id: report.account_id}),
    )
  } catch (error) {
    reportError(error)
    if (isVoid && !isAnswerLost(error)) gasAccountService.removeUnreportedDeposit(report)
    return false
  }
  gasAccountService.removeUnreportedDeposit(report)
  return true
}

/** By which hash the chain knows the transfer, and whether it is settled that it will never pay. */
function fateOf({tx_id, user_addr, chain_id, nonce}: DepositReport): {hash: string; isVoid: boolean} {
  const chainId = findChainByServerID(chain_id)?.id
  const [group] = transactionHistoryService.getTransactionGroups({address: user_addr, chainId, nonce})
  const mined = group?.txs.find(tx => tx.isCompleted)
  if (!mined) return {hash: tx_id, isVoid: false}
  const noted = group?.txs.find(({hash}) => hash === tx_id)
  // What was sped up is forgotten as soon as a later payment is mined.
  const isTransfer = (noted && isSameCall(mined, noted)) || paysServiceOn(chain_id, mined)
  return {hash: (isTransfer && mined.hash) || tx_id, isVoid: Boolean(noted && (!isTransfer || mined.isFailed))}
}

function paysServiceOn(chainServerId: string, {rawTx}: TxHistoryRecord): boolean {
  const address = depositAddressOn(chainServerId)
  return Boolean(address && rawTx.data?.toLowerCase().includes(strip0x(address).toLowerCase()))
}

/** Gives the function that reports the deposits and then shows them. It never rejects. */
export function useReportDeposits() {
  const refresh = useRefreshGasAccount()
  return async () => {
    if (await reportDeposits()) await refresh()
  }
}

/**
 * Notes a deposit that went out just before the app ended. After a push without an answer, the form learns of it only
 * once the person has closed the message.
 */
export function recoverBegunDeposit() {
  const begun = gasAccountService.getGasAccountData('begunDeposit')
  if (!begun) return
  const {transfer, earlier = [], ...report} = begun
  const sent = transfersLike(transfer, report).find(({hash}) => hash && !earlier.includes(hash))
  if (sent?.hash) gasAccountService.addUnreportedDeposit({...report, tx_id: sent.hash, nonce: sent.nonce})
  gasAccountService.setBegunDeposit()
}

/** What the history holds of the sender's equal transfers. */
export function transfersLike(
  {to, data}: Pick<ApiTx, 'to' | 'data'>,
  {user_addr, chain_id}: Pick<DepositReport, 'user_addr' | 'chain_id'>,
): TxHistoryRecord[] {
  return transactionHistoryService
    .getTransactionGroups({address: user_addr, chainId: findChainByServerID(chain_id)?.id})
    .flatMap(({txs}) => txs)
    .filter(({rawTx}) => isSameAddress(rawTx.to, to) && (rawTx.data || '0x') === (data || '0x'))
}

/**
 * For the root of the app: a report that failed is repeated at each start and login, when the service is back, and when a
 * transaction is mined, since the service may not know of a transfer before.
 */
export function useRepeatDepositReports() {
  const loginKey = useActiveLogin()?.key
  const reportNow = useReportDeposits()
  const report = useEffectEvent(reportNow)
  useRecovery(useUncreditedPayments().length > 0, reportNow)
  useEffect(recoverBegunDeposit, [])
  useEffect(() => {
    const hearMined = ({hash}: BusEvents['TX_COMPLETED'][0]) => {
      forgetRefusals(hash)
      void report()
    }
    eventBus.on(EVENTS.TX_COMPLETED, hearMined)
    return () => void eventBus.off(EVENTS.TX_COMPLETED, hearMined)
  }, [])
  useEffect(() => {
    if (loginKey) void report()
  }, [loginKey])
}
