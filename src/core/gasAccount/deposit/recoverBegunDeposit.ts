import {gasAccountService, requestChain, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {DepositReport} from '@/core/foundation/api/records/gasAccount'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import {reportError} from '@/platform/crashReports'
import type {BegunDeposit} from '../GasAccountService'
import {depositAddressOn} from './depositRules'

type Transfer = Pick<DepositReport, 'tx_id' | 'nonce'>

const SOUGHT_FOR_MS = 24 * 60 * 60_000
/** The phone's clock may be ahead of the chain's. */
const CLOCK_DIFFERENCE_MS = 10 * 60_000

/**
 * For the start: notes a deposit that went out just before the app ended. After a push without an answer, the form learns
 * of it only once the person has closed the message. If the app ended during the push itself, the wallet has no record of
 * the transfer: then each start of the next day looks for it on the chain.
 */
export async function recoverBegunDeposit() {
  const begun = gasAccountService.getGasAccountData('begunDeposit')
  if (begun) {
    const recorded = findRecorded(begun)
    if (recorded) note(begun, recorded)
    else gasAccountService.addSoughtDeposit(begun)
    gasAccountService.setBegunDeposit()
  }
  for (const sought of gasAccountService.getSoughtDeposits()) {
    const transfer = await findOnChain(sought).catch(reportError)
    if (transfer) note(sought, transfer)
    const isOver = transfer || Date.now() - sought.begunAt > SOUGHT_FOR_MS
    if (isOver) gasAccountService.removeSoughtDeposit(sought)
  }
}

function note({transfer: _, begunAt: _begunAt, ...report}: BegunDeposit, transfer: Transfer) {
  gasAccountService.addUnreportedDeposit({...report, ...transfer})
}

function recordsOf({user_addr, chain_id}: BegunDeposit) {
  return transactionHistoryService
    .getTransactionGroups({address: user_addr, chainId: findChainByServerID(chain_id)?.id})
    .flatMap(({txs}) => txs)
}

function findRecorded(begun: BegunDeposit): Transfer | undefined {
  const {transfer, begunAt} = begun
  const isTransfer = ({to, data}: ApiTx) => isSameAddress(to, transfer.to) && (data || '0x') === (transfer.data || '0x')
  const sent = recordsOf(begun).find(({rawTx, createdAt}) => createdAt >= begunAt && isTransfer(rawTx))
  return sent?.hash ? {tx_id: sent.hash, nonce: sent.nonce} : undefined
}

async function findOnChain(deposit: BegunDeposit): Promise<Transfer | undefined> {
  const {user_addr, chain_id, amount, transfer, begunAt} = deposit
  const chain = findChainByServerID(chain_id)
  if (!chain) return undefined
  const {history_list} = await openapi.listTxHisotry({id: user_addr, chain_id})
  // What the wallet has a record of is another payment, and what is noted belongs to another deposit.
  const known = [
    ...recordsOf(deposit).map(({hash}) => hash),
    ...gasAccountService.getUnreportedDeposits(deposit.account_id).map(({tx_id}) => tx_id),
  ]
  const found = history_list.find(
    ({id, time_at, tx, sends}) =>
      !known.includes(id) &&
      time_at * 1000 >= begunAt - CLOCK_DIFFERENCE_MS &&
      tx?.status === 1 &&
      isSameAddress(tx.to_addr, transfer.to) &&
      sends.some(sent => sent.amount === amount && isSameAddress(sent.to_addr, depositAddressOn(chain_id))),
  )
  if (!found) return undefined
  const sent = await requestChain(chain, {method: 'eth_getTransactionByHash', params: [found.id]})
  return isRecord(sent) ? {tx_id: found.id, nonce: Number(sent.nonce)} : undefined
}
