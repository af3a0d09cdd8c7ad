/** From the transaction of a route to all that is signed for it. */

import type {KeyringAccount} from '@/core/accounts/Account'
import {bridgeService, transactionHistoryService} from '@/core/container'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import type {RecentBridgeTx, RequestContext} from '@/core/history/sent/txRecords'
import type {OwnTx} from '@/core/provider/inApp/ownTransaction'
import type {BridgeQuoteTxInfo} from '@/core/trade/BridgeService'
import {buildTrade, sendTrade, type Trade} from '@/core/trade/tradeTransactions'
import {t} from '@/i18n'

export interface BridgeTokenParams {
  account: KeyringAccount | null | undefined
  /** The bridge's contract. It is approved for exactly the pay amount. */
  to: string
  data?: string
  /** Wei. */
  value?: string
  payTokenId: string
  payTokenChainServerId: ChainServerId
  payTokenRawAmount: string
  shouldApprove: boolean
  shouldTwoStepApprove: boolean
  /** Wei. */
  gasPrice?: number
  /** What the remote API is told once the transfer is pushed. */
  info: BridgeQuoteTxInfo
}

/** For signing in one batch: the allowance's reset and the approval where needed, then the transfer. */
export async function buildBridgeToken(params: BridgeTokenParams, $ctx?: RequestContext): Promise<OwnTx[]> {
  return buildTrade(tradeOf(params, $ctx))
}

/** Has the person review and sign each of these transactions. */
export async function bridgeToken(
  params: BridgeTokenParams,
  $ctx?: RequestContext,
  record?: Omit<RecentBridgeTx, 'hash'>,
) {
  await sendTrade(tradeOf(params, $ctx), hash => {
    if (record) transactionHistoryService.addBridgeTxHistory({...record, hash})
  })
}

function tradeOf(params: BridgeTokenParams, $ctx: RequestContext | undefined): Trade {
  const {account, to, data, value, payTokenChainServerId: serverId} = params
  if (!account) throw new Error(t('background.error.noCurrentAccount'))
  const chain = findChain({serverId})
  if (!chain) throw new Error(t('background.error.notFindChain', {chain: serverId}))
  return {
    kind: 'bridge',
    account,
    chain,
    call: {to, data, value},
    payTokenId: params.payTokenId,
    payRawAmount: params.payTokenRawAmount,
    spender: to,
    shouldApproveToken: params.shouldApprove,
    shouldTwoStepApprove: params.shouldTwoStepApprove,
    gasPrice: params.gasPrice,
    marks: {isBridge: true},
    $ctx,
    rememberQuote: sent => bridgeService.addTx(chain.enum, sent, params.info),
  }
}
