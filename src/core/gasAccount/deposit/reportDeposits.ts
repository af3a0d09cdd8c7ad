import {useEffect, useEffectEvent} from 'react'
import {gasAccountService, receipts, transactionHistoryService} from '@/core/container'
import {isAnswerLost} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {DepositReport} from '@/core/foundation/api/records/gasAccount'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {strip0x} from '@/core/foundation/format/address'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import type {RawTx} from '@/core/history/sent/txRecords'
import {reportError} from '@/platform/crashReports'
import {getActiveLogin, useActiveLogin} from '../gasAccountSig'
import {forgetRefusals, reportPayment} from '../reportPayment'
import {renewHistory} from '../useGasAccountHistory'
import {useGasBalanceRefresh} from '../useGasAccountInfo'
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
    // The probe only asks whether somebody answers: nobody would hear that it has reported the deposit.
    await recovery.watch(
      'gas account deposits',
      () => reportPayment(hash, () => openapi.rechargeGasAccount({sig, ...report, tx_id: hash})),
      () => openapi.getGasAccountInfo({sig, id: report.account_id}),
    )
  } catch (error) {
    reportError(error)
    // A chain that does not answer leaves it pending.
    const isOver = !isAnswerLost(error) && (isVoid ?? (await isReplaced(report).catch(() => false)))
    if (isOver) gasAccountService.removeUnreportedDeposit(report)
    return false
  }
  await renewHistory()
  gasAccountService.removeUnreportedDeposit(report)
  return true
}

/**
 * By which hash the chain knows the transfer, which may have been sped up, and whether it is settled that it will never
 * pay. The history has no word on that once another wallet has replaced the transfer, or its person has cleared it.
 */
function fateOf({tx_id, user_addr: address, chain_id, nonce}: DepositReport) {
  const chain = findChainByServerID(chain_id)
  const [group] = chain ? transactionHistoryService.getTransactionGroups({address, chainId: chain.id, nonce}) : []
  if (!group?.isCompleted) return {hash: tx_id, isVoid: group?.hasFailed}
  const {hash, rawTx, isFailed} = group.maxGasTx
  const isPaid = !isFailed && paysServiceOn(chain_id, rawTx)
  return {hash: (isPaid && hash) || tx_id, isVoid: !isPaid}
}

/** As a coin the address is the recipient, and else it stands in the call. */
function paysServiceOn(chainServerId: string, {to = '', data = ''}: RawTx): boolean {
  const address = depositAddressOn(chainServerId)
  return Boolean(address && (to + data).toLowerCase().includes(strip0x(address).toLowerCase()))
}

/** In a block that every node has by now: one that lags behind may not know yet that the transfer itself was mined. */
async function isReplaced({tx_id, user_addr: address, chain_id, nonce}: DepositReport): Promise<boolean> {
  const chain = findChainByServerID(chain_id)
  return chain !== null && receipts.areReplaced(chain, [tx_id], {address, nonce}, 'finalized')
}

/** Gives the function that reports the deposits and then shows them. It never rejects. */
export function useReportDeposits() {
  const {refresh} = useGasBalanceRefresh()
  return async () => {
    if (await reportDeposits()) await refresh()
  }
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
