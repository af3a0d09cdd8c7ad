import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {checkedSender} from '@/core/provider/inApp/ownTransaction'
import {sendToken} from '@/core/send/apiToken'
import {isMockHash} from '@/core/signing/send/rehearsal'
import {reportError} from '@/platform/crashReports'
import {depositAddressOn, isDollarToken} from './depositRules'
import {transfersLike} from './reportDeposits'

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

/** The list from which the token was chosen is one answer. Its own record must say the same. */
export async function requireDollarToken({account, chainServerId, tokenId}: TopUp) {
  const record = await openapi.getToken(account.address, chainServerId, tokenId)
  if (!isDollarToken(record)) throw new Error('page.gasAccount.depositPopup.onlyDollars')
}

/** The transfer to the service's deposit address, unsent. It is noted, in case the app ends before its outcome. */
export async function buildTopUpGasAccount(topUp: TopUp) {
  const {account, chainServerId, tokenId, rawAmount} = topUp
  if (!gasAccountService.getGasAccountSig().sig) throw new Error('page.gasAccount.loginFirst')
  const to = depositAddressOn(chainServerId)
  if (!to) throw new Error('page.signFooterBar.gasAccount.chainNotSupported')
  const {params} = await sendToken({to, chainServerId, tokenId, rawAmount, account, isBuild: true})
  const [tx] = params
  const transfer = {to: tx.to, data: tx.data}
  const report = reportOf(topUp)
  const earlier = transfersLike(transfer, report).flatMap(({hash}) => hash || [])
  gasAccountService.setBegunDeposit({...report, transfer, earlier})
  return tx
}

/** Notes the sent transfer for `reportDeposits`: the service credits only what it is told of. */
export function afterTopUpGasAccount(topUp: TopUp, hash: string | undefined) {
  const {accountId, account, chainServerId, amount} = topUp
  if (!hash) {
    const params = {userAddr: account.address, gasAccount: accountId, chain: chainServerId, amount}
    reportError(new Error(`topUp ZodOveraze tx failed, params: ${JSON.stringify(params)}`))
    throw new Error('page.gasAccount.depositPayPopup.depositFailed')
  }
  // The service would be told of a transfer that never was, anew at every start.
  if (isMockHash(hash)) return
  gasAccountService.setLastDepositAccount(account)
  const nonce = nonceOf(hash, account.address, checkedSender(topUp).chain.id)
  gasAccountService.addUnreportedDeposit({...reportOf(topUp), tx_id: hash, nonce})
}

function reportOf({accountId, account, chainServerId, amount}: TopUp) {
  return {account_id: accountId, chain_id: chainServerId, amount, user_addr: account.address}
}

/** The newest nonce need not be the transfer's: the person can choose another, and more may have been sent since. */
function nonceOf(hash: string, address: string, chainId: number): number {
  const groups = transactionHistoryService.getTransactionGroups({address, chainId})
  const sent = groups.find(({txs}) => txs.some(tx => tx.hash === hash))
  // Without its record the newest is the best guess, and the hash still names the transfer.
  return (sent ?? groups.at(-1))?.nonce ?? -1
}
