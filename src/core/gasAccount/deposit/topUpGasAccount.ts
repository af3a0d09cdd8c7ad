import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {requireOwnDecimals} from '@/core/portfolio/tokens/ownDecimals'
import {sendToken} from '@/core/send/apiToken'
import {reportError} from '@/platform/crashReports'
import {depositAddressOn, isDollarToken} from './depositRules'

export interface TopUp {
  /** The gas account that was logged in at the press. Another one may be by the time the transfer is sent. */
  accountId: string
  account: KeyringAccount
  chainServerId: string
  tokenId: string
  /** Whole dollars. */
  amount: number
  rawAmount: bigint
}

export function topUpOf(token: TokenItem, wish: Pick<TopUp, 'accountId' | 'account' | 'amount'>): TopUp {
  const rawAmount = BigInt(wish.amount) * 10n ** BigInt(token.decimals)
  return {...wish, chainServerId: token.chain, tokenId: token.id, rawAmount}
}

/** The list from which the token was chosen is one answer. Its own record, and its contract, must say the same. */
export async function requireDollarToken(topUp: TopUp) {
  const {account, chainServerId, tokenId, rawAmount} = topUp
  const reading = openapi.getToken(account.address, chainServerId, tokenId)
  const record = await requireOwnDecimals(chainServerId, tokenId, reading)
  if (!isDollarToken(record)) throw new Error('page.gasAccount.depositPopup.onlyDollars')
  if (topUpOf(record, topUp).rawAmount !== rawAmount) throw new Error('background.error.wrongDecimals')
}

/** The transfer to the service's deposit address, unsent. */
export async function buildTopUpGasAccount({account, chainServerId, tokenId, rawAmount}: TopUp) {
  if (!gasAccountService.getGasAccountSig().sig) throw new Error('page.gasAccount.loginFirst')
  const to = depositAddressOn(chainServerId)
  if (!to) throw new Error('page.signFooterBar.gasAccount.chainNotSupported')
  const {params} = await sendToken({to, chainServerId, tokenId, rawAmount, account, isBuild: true})
  return params[0]
}

/**
 * Notes the transfer for `reportDeposits` as its push begins: the service credits only what it is told of. Should that push
 * fail, the note goes with the record in the history.
 */
export function noteDeposit({accountId, account, chainServerId, amount}: TopUp, hash: string) {
  const sender = {address: account.address, chainId: findChainByServerID(chainServerId)?.id}
  const sent = transactionHistoryService.getTransactionGroups(sender).find(({txs}) => txs.some(tx => tx.hash === hash))
  const report = {account_id: accountId, chain_id: chainServerId, amount, user_addr: account.address, tx_id: hash}
  gasAccountService.addUnreportedDeposit({...report, nonce: sent?.nonce ?? -1})
}

export function afterTopUpGasAccount({accountId, account, chainServerId, amount}: TopUp, hash: string | undefined) {
  if (!hash) {
    const params = {userAddr: account.address, gasAccount: accountId, chain: chainServerId, amount}
    reportError(new Error(`topUp ZodOveraze tx failed, params: ${JSON.stringify(params)}`))
    throw new Error('page.gasAccount.depositPayPopup.depositFailed')
  }
  gasAccountService.setLastDepositAccount(account)
}
