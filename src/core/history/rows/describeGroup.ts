/*
 * Turns a group of sent transactions into the facts of its row: type, title, counterpart and what
 * moved. The parsed action decides first, if it is a send, a trade, an approval, a revocation or a
 * cancellation; otherwise the balance changes of the simulation are classified by how many assets
 * go each way. Both paths yield the same small shape, from which the title is made. The
 * counterpart is then looked up in the action once more, guided by the type found before.
 */
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import {L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'
import type {Translate} from '@/i18n'
import type {TransactionGroup} from '../sent/TransactionGroup'
import type {ReviewedPreExec} from '../sent/txRecords'
import type {ChangedToken, TokenChange} from '../tokenChanges'
import {type Counterpart, type RowFacts, safeName, titleOf} from './RowFacts'

type Assets = Pick<RowFacts, 'type'> & Partial<Pick<RowFacts, 'changes' | 'approvals'>>

/** The row of what this wallet sent. Its transaction with the highest gas price speaks for a group. */
export function describeGroup(group: TransactionGroup, t: Translate): RowFacts {
  const {action, explain} = group.maxGasTx
  // A record without an action is treated as an empty one, which matches no branch and so falls
  // through to the simulation.
  const {type, changes = [], approvals = []} = byAction(action?.actionData ?? {}) ?? bySimulation(explain)
  // Without a recorded action the simulated type still stands, but the simulated changes are left
  // out of the row.
  return {
    type,
    // What only a simulation saw coming in was not received from somebody: the wallet itself set it off.
    title: titleOf(type === 'receive' ? 'interaction' : type, approvals, t),
    counterpart: counterpartOf(type, group, t),
    changes: action?.actionData ? changes : [],
    approvals,
  }
}

function byAction(action: ParsedActionData): Assets | undefined {
  const {send, swap, unWrapToken, wrapToken} = action
  if (send) {
    // The recipient may be written with capitals as a checksum, so it is lowercased; the addresses
    // in the map have to be lowercase to match.
    const isDeposit = Object.values(L2_DEPOSIT_ADDRESS_MAP).includes(send.to.toLowerCase())
    return {type: isDeposit ? 'gas_deposit' : 'send', changes: [changeOf('send', send.token)]}
  }
  const trade = swap ?? unWrapToken ?? wrapToken
  if (trade) {
    const received = swap?.minReceive ?? trade.receiveToken
    // An amount of 0 gives way to the minimum just as a missing one does: amount 0 with min_amount
    // 7 shows 7.
    const amount = received.amount || received.min_amount
    return {type: 'swap', changes: [changeOf('send', trade.payToken), {...changeOf('receive', received), amount}]}
  }
  const approved = action.approveToken?.token ?? action.approveNFT?.nft
  // A collection has no single token, so its approval is recognized separately and passes on
  // undefined.
  if (approved || action.approveNFTCollection) return approvalOf('approve', approved)
  const revoked = action.revokeToken?.token ?? action.revokeNFT?.nft ?? action.revokePermit2?.token
  if (revoked || action.revokeNFTCollection) return approvalOf('revoke', revoked)
  return action.cancelTx && {type: 'cancel'}
}

/**
 * The empty default keeps one entry in the list for a collection, with token_id '' and amount 0.
 */
function approvalOf(type: HistoryItemCate, token: ChangedToken = {}): Assets {
  return {type, approvals: [changeOf('approve', token)]}
}

function bySimulation({balance_change, pre_exec_version = 'v0'}: ReviewedPreExec = {}): Assets {
  // A record that names no version counts as v0, whose balance changes are not used.
  if (!balance_change || pre_exec_version === 'v0') return {type: 'interaction'}
  // Records of older versions may lack lists.
  const lists: Partial<BalanceChange> = balance_change
  const {receive_token_list = [], receive_nft_list = [], send_token_list = [], send_nft_list = []} = lists
  const received = [...receive_token_list, ...receive_nft_list].map(token => changeOf('receive', token))
  const sent = [...send_token_list, ...send_nft_list].map(token => changeOf('send', token))
  return {type: typeOfChange(lists), changes: [...received, ...sent]}
}

/** A missing list is not known to be empty. */
function typeOfChange(lists: Partial<BalanceChange>): HistoryItemCate {
  const [tokensIn, nftsIn] = [lists.receive_token_list?.length, lists.receive_nft_list?.length]
  const [tokensOut, nftsOut] = [lists.send_token_list?.length, lists.send_nft_list?.length]
  // An undefined length equals neither 0 nor 1, so one token out with an unknown NFT list ends as
  // an interaction, not as a send.
  if (tokensIn === 1 && tokensOut === 1 && nftsIn === 0 && nftsOut === 0) return 'swap'
  if ((tokensIn === 1 || nftsIn === 1) && tokensOut === 0 && nftsOut === 0) return 'receive'
  if ((tokensOut === 1 || nftsOut === 1) && tokensIn === 0 && nftsIn === 0) return 'send'
  return 'interaction'
}

function changeOf(type: TokenChange['type'], token: ChangedToken): TokenChange {
  return {type, token, token_id: token.id ?? '', amount: token.amount ?? 0, price: token.price}
}

function counterpartOf(
  type: HistoryItemCate,
  {address, maxGasTx: {action}}: TransactionGroup,
  t: Translate,
): Counterpart {
  if (type === 'gas_deposit') return {direction: 'to', name: t('page.home.services.gasAccount')}
  if (type !== 'send' && type !== 'swap') return {address}
  // An NFT transfer has no branch in byAction: its type comes from the simulation, but its payee
  // is still known from the action.
  const payee = (action?.actionData.send ?? action?.actionData.sendNFT)?.to
  if (payee) return {direction: 'to', address: payee}
  const protocol = safeName(action?.requiredData?.protocol?.name)
  if (!protocol) return {name: t('page.transactions.detail.Unknown')}
  return {direction: type === 'send' ? 'to' : undefined, name: protocol}
}
