/** The transactions of a swap or a bridge: the allowance's reset and the approval where needed, then the trade. */

import {numberToHex} from 'viem/utils'
import {isSameAddress} from '@/core/foundation/format/address'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {type OwnTx, sendOrBuild, toUint} from '@/core/provider/inApp/ownTransaction'
import {approveToken} from '@/core/revoke/apiApprovals'
import {sendInTurn} from '@/core/signing/submit/sendInTurn'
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
 * hash of the trade itself when its push begins.
 */
export async function sendTrade(trade: Trade, record: (hash: string) => void): Promise<void> {
  // All are built first, so that nobody pays for the approval of a trade that cannot be built.
  const {approvals, main} = await buildCalls(trade)
  trade.rememberQuote(dataOf(trade))
  await sendInTurn([...approvals, main], {account: trade.account, onRecorded: record})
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
