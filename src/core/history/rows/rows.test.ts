/*
 * Checks what rows say about sent groups and remote items, and how both are merged into one dated
 * list. Small builders fill in the fields that a case does not care about, so each case shows just
 * the action, simulation or transfers that decide its result.
 */
import {expect, it} from 'vitest'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import {sampleNFT} from '@/core/actions/samples/sampleAssets'
import {sendOf} from '@/core/database/testCache'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import {L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {t} from '@/i18n'
import type {HistoryDisplayItem} from '../list/HistoryDisplayItem'
import {markFirstItems} from '../list/listEntries'
import {TransactionGroup} from '../sent/TransactionGroup'
import type {TxHistoryRecord} from '../sent/txRecords'
import {describeGroup} from './describeGroup'
import {describeItem} from './describeItem'

const ME = '0xMe'
const token = tokenOf('dai', {optimized_symbol: 'LONGNAME', amount: 2})
/**
 * The amount of 0 makes the row fall back to the minimum of 7, which the wrapping case expects.
 */
const bought = {...token, amount: 0, min_amount: 7, min_raw_amount: '7'}
const [deposit = ''] = Object.values(L2_DEPOSIT_ADDRESS_MAP)

/**
 * The changes are spread last, so they can replace any default, the action included.
 */
function groupOf(actionData: ParsedActionData, changes: Partial<TxHistoryRecord> = {}) {
  const rawTx = {from: ME, chainId: 1}
  const record = {address: ME, chainId: 1, nonce: 0, rawTx, createdAt: 0, isPending: true, action: {actionData}}
  return new TransactionGroup({txs: [{...record, ...changes}]})
}

/**
 * A contract call is an action that describeGroup has no branch for, which sends it on to the
 * simulated lists. Lists not given are empty, but one passed explicitly as undefined overrides
 * that and stays missing.
 */
function simulated(lists: Partial<BalanceChange>, pre_exec_version: 'v0' | 'v1' = 'v1') {
  const none = {send_token_list: [], receive_token_list: [], send_nft_list: [], receive_nft_list: []}
  const balance_change = {success: true, usd_value_change: 0, ...none, ...lists}
  return groupOf({contractCall: {}}, {explain: {balance_change, pre_exec_version}})
}

/**
 * The address is lowercase here while sent groups keep the capitals of ME, so the two sources
 * differ in case.
 */
function itemOf(id: string, changes: Partial<HistoryDisplayItem> = {}): HistoryDisplayItem {
  return {...sendOf(id, ME), address: ME.toLowerCase(), tokenDict: {}, projectDict: {}, ...changes}
}

// Each row gives type, title, moved amounts and group. The received NFT keeps the type receive
// although its title says Interaction. The last two cases send one token each, yet count as
// interactions: one lacks a list, the other has version v0.
it.each([
  ['gas_deposit', 'Deposited Gas', [2], groupOf({send: {to: deposit, token}})],
  [
    'swap',
    'Swapped',
    [2, 7],
    groupOf({wrapToken: {payToken: token, receiveToken: bought, receiver: ME, slippageTolerance: 0}}),
  ],
  ['revoke', 'Revoked LONGNA... Approval', [], groupOf({revokePermit2: {token, spender: ''}})],
  ['swap', 'Swapped', [2, 2], simulated({send_token_list: [token], receive_token_list: [token]})],
  ['receive', 'Interaction', [1], simulated({receive_nft_list: [{...sampleNFT(1), amount: 1}]})],
  ['interaction', 'Interaction', [2], simulated({send_token_list: [token], receive_nft_list: undefined})],
  ['interaction', 'Interaction', [], simulated({send_token_list: [token]}, 'v0')],
])('a sent transaction shows as %s, titled "%s", moving %j', (type, title, amounts, group) => {
  const facts = describeGroup(group, t)
  expect([facts.type, facts.title, facts.changes.map(change => change.amount)]).toEqual([type, title, amounts])
})

// With every price at 1 the amounts are the values. Core tokens received come first as 5 and 1,
// then the odd 9 received, the odd 9 sent, and last the core tokens sent, again 5 before 1.
it('leads with the well-known token that came in, and the unknown one that went out', () => {
  const moved = (token_id: string, amount: number) => ({token_id, amount, price: 1, from_addr: '', to_addr: ''})
  const transfers = [moved('core', 1), moved('odd', 9), moved('core', 5)]
  const tokenDict = {'eth_token:core': tokenOf('core', {is_core: true})}
  const {changes} = describeItem(itemOf('0x1', {receives: transfers, sends: transfers, tokenDict}), t)
  expect(changes.map(change => change.amount)).toEqual([5, 1, 9, 9, 5, 1])
})

it('lists a transaction once, and starts a date with each change of the day', () => {
  // Built from local date parts, so the change of day falls at this moment in whatever time zone
  // the test runs.
  const midnight = new Date(2024, 0, 5).getTime() / 1000
  // It shares its hash with the first remote item, so four inputs give three entries and the sent
  // group is the one kept. Its completion is in milliseconds, while the items count seconds.
  const sent = groupOf({}, {hash: '0x1', completedAt: (midnight + 60) * 1000})
  const times = [midnight + 60, midnight + 30, midnight - 30]
  const entries = markFirstItems([sent, ...times.map((time_at, index) => itemOf(`0x${index + 1}`, {time_at}))])
  expect(entries.map(entry => entry.isDateStart)).toEqual([true, false, true])
  expect(entries[0]?.data).toBe(sent)
})
