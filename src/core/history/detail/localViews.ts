/** What each kind of action adds to the detail of a transaction that this wallet sent. */

import {BigNumber} from 'bignumber.js'
import type {Account} from '@/core/accounts/Account'
import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import {type BalanceMove, balanceMovesOf} from '@/core/actions/balanceChange'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {TokenAllowance} from '@/core/foundation/api/records/actions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {formatAmount} from '@/core/foundation/format/amounts'
import type {Grant} from '@/core/revoke/grants'
import type {Translate} from '@/i18n'
import type {TransactionGroup} from '../sent/TransactionGroup'
import type {AssetLine, Fact, FollowUp, SendAction, Summary} from './Detail'
import {isFromForm, strangersText, symbolText, tokenLine} from './parts'

/** Whole tokens. An approval that this wallet sent reads "Unlimited" only above it. */
const LARGEST_LIMITED_APPROVAL = 1e9

interface LocalView {
  summary?: Summary
  beforeChain?: Fact[]
  afterSender?: Fact[]
  /** Can be revoked once the transaction has ended. */
  grant?: Grant
  followUp?: FollowUp
  /** Its amounts fade when the transaction failed. */
  movesAssets?: boolean
  /** On a chain that the wallet does not know, it shows nothing. */
  needsChain?: boolean
}

export interface LocalContext {
  group: TransactionGroup
  chain: Chain | undefined
  account: Account | undefined
  /** As the list that opened the detail saw it. */
  category?: HistoryItemCate
  /** The detail was opened to choose the recipient of a send. */
  onChooseSend?: (send: SendAction) => void
  t: Translate
}

export function localViewOf(context: LocalContext): LocalView {
  const action = context.group.maxGasTx.action?.actionData ?? {}
  const approved = grantOf(action.approveToken, action.approveNFT, action.approveNFTCollection)
  if (approved) return {...grantView('approve', approved, context), grant: approved}
  const revoked = grantOf(action.revokeToken, action.revokeNFT, action.revokeNFTCollection)
  if (revoked) return grantView('revoke', revoked, context)
  if (action.cancelTx || action.deployContract) return {}
  if (context.category === 'swap' || tradeOf(action)) return swapView(action, context)
  return action.send ? sendView(action.send, context) : unknownView(context)
}

function grantOf(
  token: TokenAllowance | undefined,
  nft: ParsedActionData['approveNFT'],
  collection: ParsedActionData['approveNFTCollection'],
): Grant | undefined {
  if (token) return {type: 'token', ...token}
  if (nft) return {type: 'nft', ...nft}
  return collection && {type: 'collection', ...collection}
}

function grantView(category: 'approve' | 'revoke', grant: Grant, {group, t}: LocalContext): LocalView {
  const isRevoke = category === 'revoke'
  const facts = factsOf(group)
  const {line, row} = grantedAsset(grant, isRevoke, t)
  const spender: Fact = {
    label: isRevoke ? 'RevokeFrom' : 'ApproveTo',
    type: 'spender',
    popup: grant.type === 'token' ? 'spender' : 'nftSpender',
    isRevoke,
    facts,
    address: grant.spender,
    name: facts.protocol?.name || t('global.Unknown'),
    logo: facts.protocol?.logo_url,
  }
  return {
    summary: {type: 'single', category, line: {...line, asset: grant}},
    beforeChain: [spender, row],
    needsChain: grant.type !== 'token',
  }
}

function grantedAsset(grant: Grant, isRevoke: boolean, t: Translate): {line: Omit<AssetLine, 'asset'>; row: Fact} {
  if (grant.type === 'nft') return {line: {text: `${grant.nft.amount || 1} NFT`}, row: nameRow(grant.nft.name)}
  if (grant.type === 'collection')
    return {line: {text: t('page.transactions.detail.oneCollection')}, row: nameRow(grant.collection.name)}

  const symbol = symbolText(grant.token)
  if (isRevoke) return {line: {text: symbol}, row: {label: 'RevokeToken', type: 'text', text: symbol}}
  const amount = wholeTokens(grant.token)
  if (amount.gt(LARGEST_LIMITED_APPROVAL)) {
    const unlimited = t('page.transactions.detail.Unlimited')
    return {line: {text: `${unlimited} ${symbol}`}, row: {label: 'ApproveToken', type: 'text', text: unlimited}}
  }
  const text = `${formatAmount(amount)} ${symbol}`
  return {line: {text, worth: worthOf(grant.token)}, row: {label: 'ApproveToken', type: 'text', text}}
}

function nameRow(name: string | undefined): Fact {
  return {label: 'name', type: 'text', text: strangersText(name || '-'), isOneLine: true}
}

function tradeOf({swap, wrapToken, unWrapToken}: ParsedActionData) {
  return swap ?? wrapToken ?? unWrapToken
}

/** A swap shows the least that it could bring. Without a parsed trade the simulation tells the tokens. */
function swapView(action: ParsedActionData, {group, chain, account}: LocalContext): LocalView {
  const trade = tradeOf(action)
  const simulated = group.maxGasTx.explain?.balance_change
  const paid = trade?.payToken ?? simulated?.send_token_list?.[0]
  const parsed = action.swap?.minReceive ?? trade?.receiveToken
  const received = parsed ?? simulated?.receive_token_list?.[0]
  const {id = '', protocol} = factsOf(group)
  const canRepeat = chain && isFromForm('swap', group.originTx.$ctx)
  return {
    summary: {
      type: 'swap',
      paid: tokenLine('-', paid, paid?.amount ?? 0),
      received: tokenLine('+', received, received?.amount || parsed?.min_amount || 0),
    },
    afterSender: [
      {label: 'InteractedContract', type: 'contract', address: id, name: protocol?.name, logo: protocol?.logo_url},
    ],
    followUp: canRepeat
      ? {
          type: 'SwapAgain',
          account,
          params: {chainEnum: chain.enum, swapTokenId: [trade?.payToken.id, trade?.receiveToken.id]},
        }
      : undefined,
    movesAssets: true,
    needsChain: true,
  }
}

function sendView(send: SendAction, {chain, account, onChooseSend}: LocalContext): LocalView {
  const {to, token} = send
  const line = {...tokenLine('-', token, wholeTokens(token)), worth: worthOf(token)}
  return {
    summary: {type: 'single', category: 'send', line},
    afterSender: [{label: 'To', type: 'address', address: to}],
    followUp: onChooseSend
      ? {type: 'AddToWhitelist', address: to, choose: () => onChooseSend(send)}
      : chain && {type: 'SendAgain', account, params: {chainEnum: chain.enum, tokenId: token.id, toAddress: to}},
    movesAssets: true,
  }
}

/** What the simulation foresaw, if there was one that worked. */
function unknownView({group}: LocalContext): LocalView {
  const {balance_change: change, pre_exec_version: version = 'v0'} = group.maxGasTx.explain ?? {}
  const lines = version === 'v0' || change?.error ? [] : balanceMovesOf(change).map(lineOfMove)
  return lines.length ? {summary: {type: 'list', title: 'InteractionResults', lines}, movesAssets: true} : {}
}

function lineOfMove(move: BalanceMove): AssetLine {
  return {
    asset: move,
    text: `${move.amountText} ${strangersText(move.name)}`,
    isGain: move.direction === 'receive',
    note: move.type === 'token' ? move.usdText : undefined,
  }
}

function factsOf({maxGasTx}: TransactionGroup): ActionRequireData {
  return maxGasTx.action?.requiredData ?? {}
}

function worthOf(token: TokenItem): AssetLine['worth'] {
  return {amount: wholeTokens(token).toNumber(), singlePrice: token.price}
}

function wholeTokens({raw_amount, decimals}: TokenItem): BigNumber {
  return new BigNumber(raw_amount || 0).shiftedBy(-decimals)
}
