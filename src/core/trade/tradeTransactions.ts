/** The transactions of a swap or a bridge: the allowance's reset and the approval where needed, then the trade. */

import {numberToHex} from 'viem/utils'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {isSameAddress} from '@/core/foundation/format/address'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {approveToken} from '@/core/revoke/apiApprovals'
import {type OwnTx, sendOrBuild, type TransactionCall, toUint} from '@/core/revoke/ownTransaction'
import {failureBeforeLast} from '@/core/signing/mini/miniErrors'
import type {ApprovalNeed, Payment} from './allowance'

/** What analytics call the steps of a trade that needs an approval. */
const SOURCES = {
  swap: {approval: 'approvalAndSwap|tokenApproval', trade: 'approvalAndSwap|swap'},
  bridge: {approval: 'approvalAndBridge|tokenApproval', trade: 'approvalAndBridge|bridge'},
}

export interface Trade extends Payment, ApprovalNeed {
  kind: keyof typeof SOURCES
  /** The quote's transaction. Its value is in wei, decimal or hexadecimal. */
  call: {to: string; data?: string; value?: string}
  /** Wei. It is preset on every transaction. */
  gasPrice?: number
  /** Every transaction carries them, such as `isSwap`. */
  marks: Partial<OwnTx>
  $ctx?: RequestContext
  /** Leaves the quote with the service that reports the trade once this call data is pushed. */
  rememberQuote(data: string): void
}

/** For signing in one batch. Nothing is sent. */
export async function buildTrade(trade: Trade): Promise<OwnTx[]> {
  const {approvals, main} = await buildCalls(trade)
  trade.rememberQuote(dataOf(trade))
  return [...approvals, main].map(({params}) => params[0])
}

/**
 * Has the person review and sign one transaction after the other, and stops at the first failure. `record` gets the
 * hash of the trade itself, also when its push ends in `MaybeSentError`: it may be mined all the same.
 */
export async function sendTrade(trade: Trade, record: (hash: string) => void): Promise<void> {
  const send = (data: TransactionCall) =>
    sendRequest<string | undefined>({data, session: INTERNAL_REQUEST_SESSION, account: trade.account})
  // All are built first, so that nobody pays for the approval of a trade that cannot be built.
  const {approvals, main} = await buildCalls(trade)
  for (const approval of approvals) await send(approval).catch(error => Promise.reject(failureBeforeLast(error)))
  trade.rememberQuote(dataOf(trade))
  try {
    const hash = await send(main)
    // A Safe answers with the hash of its proposal, which no chain will ever mine.
    if (hash && trade.account.type !== KEYRING_TYPE.GnosisKeyring) record(hash)
  } catch (error) {
    if (error instanceof MaybeSentError) record(error.hash)
    throw error
  }
}

async function buildCalls(trade: Trade) {
  const {account, chain, kind, call, payTokenId, spender, shouldApproveToken, shouldTwoStepApprove, $ctx} = trade
  const extra = {...(trade.gasPrice ? {gasPrice: numberToHex(trade.gasPrice)} : {}), ...trade.marks}
  const contextOf = (step: 'approval' | 'trade') => ({ga: {...$ctx?.ga, source: SOURCES[kind][step]}})

  const approval = {chainServerId: chain.serverId, account, id: payTokenId, spender, extra, $ctx: contextOf('approval')}
  const amounts = [...(shouldTwoStepApprove ? [0] : []), ...(shouldApproveToken ? [trade.payRawAmount] : [])]
  const approvals = await Promise.all(amounts.map(amount => approveToken({...approval, amount, isBuild: true})))

  const followsApproval = shouldApproveToken && !isSameAddress(payTokenId, chain.nativeTokenAddress)
  const fields = {to: call.to, data: dataOf(trade), value: weiOf(trade), ...extra}
  return {approvals, main: await sendOrBuild(trade, fields, followsApproval ? contextOf('trade') : $ctx, true)}
}

const dataOf = ({call}: Trade) => call.data || '0x'

/** The remote API writes no value as "0x". */
const weiOf = ({call: {value}}: Trade) => numberToHex(!value || value === '0x' ? 0 : toUint(value))
