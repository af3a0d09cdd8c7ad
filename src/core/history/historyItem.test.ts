/*
 * Checks how history items are classified, which cached rows count as small incoming transfers,
 * and how a cached row becomes an item. The cases start from one blank item and one cached row and
 * change only the fields they are about. Token values come from small dictionaries written here,
 * and the clock is faked where the age of a row matters.
 */
import {afterEach, describe, expect, it, vi} from 'vitest'
import {GAS_ACCOUNT_WITHDRAWED_ADDRESS, L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {
  ensureHistoryListItemFromDb,
  getApproveTokeName,
  getHistoryItemType,
  type HistoryCacheRow,
  type HistoryItem,
  judgeIsSmallUsdTx,
} from './historyItem'

/**
 * The length of 32 makes this the id of an NFT; the letters do not matter.
 */
const NFT = 'f'.repeat(32)
const HOUR = 3600

const received = (...ids: string[]) => ids.map(token_id => ({token_id, amount: 1, from_addr: '0xbob'}))
const sent = (...ids: string[]) => ids.map(token_id => ({token_id, amount: 1, to_addr: '0xbob'}))
/**
 * As it stands it moved nothing. The changes are spread over it one level deep, so a case that
 * changes `tx` must give the whole of it.
 */
const item: HistoryItem = {
  id: '0x1',
  chain: 'eth',
  time_at: 0,
  cate_id: null,
  tx: {name: '', status: 1, from_addr: '0xBob', to_addr: ''},
  sends: [],
  receives: [],
  token_approve: null,
  project_id: null,
  is_scam: false,
  other_addr: '',
}
/**
 * A value of 0 makes it a revocation; the approve case raises it to 1.
 */
const approval = {token_id: 'dai', spender: '', value: 0}

// The first cases also fix the precedence: a local buy beats the stored kind, which beats
// `cate_id`, which beats the transfers. An NFT beside the tokens does not spoil a swap, but a
// second token does. Addresses in upper case must still match. In the last case the receipts are
// undefined, which is not the same as empty, so it is no send.
it.each<{type: string; changes: Partial<HistoryItem>}>([
  {type: 'buy', changes: {isLocalBuy: true, historyItemCateType: 'send'}},
  {type: 'bridge', changes: {historyItemCateType: 'bridge', cate_id: 'cancel'}},
  {type: 'revoke', changes: {cate_id: 'approve', token_approve: approval}},
  {type: 'approve', changes: {cate_id: 'approve', token_approve: {...approval, value: 1}}},
  {type: 'cancel', changes: {cate_id: 'cancel', sends: sent('eth')}},
  {type: 'swap', changes: {receives: received('dai', NFT), sends: sent('eth')}},
  {type: 'interaction', changes: {receives: received('dai', 'usdc'), sends: sent('eth')}},
  {type: 'receive', changes: {receives: received('dai')}},
  {
    type: 'gas_withdraw',
    changes: {
      receives: received('dai'),
      tx: {name: '', status: 1, from_addr: GAS_ACCOUNT_WITHDRAWED_ADDRESS.toUpperCase(), to_addr: ''},
    },
  },
  {type: 'send', changes: {sends: sent('dai'), other_addr: '0xbob'}},
  {type: 'gas_deposit', changes: {sends: sent('dai'), other_addr: L2_DEPOSIT_ADDRESS_MAP.BASE?.toUpperCase() ?? ''}},
  {type: 'interaction', changes: {sends: sent('dai'), receives: undefined}},
])('tells a $type by what moved', ({type, changes}) => {
  expect(getHistoryItemType({...item, ...changes})).toBe(type)
})

/**
 * Not a core token, so it counts only because it is verified.
 */
const token = tokenOf('dai', {symbol: 'DAI', optimized_symbol: '', is_core: false})
/**
 * Sent by someone other than the owner, and ten hours old by the faked clock, so neither early
 * exit of the judgement applies. `sends` is deliberately no valid JSON.
 */
const row: HistoryCacheRow = {
  owner_addr: '0xalice',
  chain: 'eth',
  txHash: '0x1',
  status: 1,
  time_at: 10 * HOUR,
  cate_id: '',
  receives: '[]',
  sends: 'cut o',
  tx_name: '',
  tx_from_address: '0xbob',
  tx_to_address: '0xalice',
  tx_usd_gas_fee: 0,
  tx_eth_gas_fee: 0,
  token_approve_id: 'dai',
  token_approve_spender: '',
  token_approve_value: 0,
  other_addr: '',
  project_id: '',
  is_scam: false,
  historyItemCateType: '',
}

describe('a small incoming transfer', () => {
  // The cases fake the clock, and later tests must not inherit it.
  afterEach(() => vi.useRealTimers())

  // The huge amount of dust comes along each time to show that an unverified token adds nothing to
  // the value.
  const receives = (token_id: string, amount: number) => ({
    receives: JSON.stringify([
      {token_id, amount},
      {token_id: 'dust', amount: 1e9},
    ]),
  })
  // The limits are tested from both sides: 0.09 is small and 0.1 is not, and a row from 19 hours
  // and one second is less than an hour old at 20 hours. The cases that took something put the
  // same JSON text into `sends`, and there value counts just as it does in `receives`.
  it.each([
    {what: 'nothing at all', changes: {}, small: true},
    {what: 'a trifle', changes: receives('dai', 0.09), small: true},
    {what: 'enough', changes: receives('dai', 0.1), small: false},
    {what: 'a trifle just now', changes: {...receives('dai', 0.09), time_at: 19 * HOUR + 1}, small: false},
    {what: 'a trifle sent by oneself', changes: {...receives('dai', 0.09), tx_from_address: '0xALICE'}, small: false},
    {what: 'a well-known token whose price is missing', changes: receives('unpriced', 5), small: false},
    {what: 'a known NFT', changes: receives(NFT, 1), small: false},
    {what: 'an unknown NFT', changes: receives('e'.repeat(32), 1), small: true},
    // Somebody else has signed these: a thief with an allowance, or a scammer who only pretends a payment.
    {what: 'nothing, and took tokens', changes: {sends: receives('dai', 5).receives}, small: false},
    {what: 'nothing, and took an NFT', changes: {sends: receives(NFT, 1).receives}, small: false},
    {what: 'nothing, and took none of a token', changes: {sends: receives('dai', 0).receives}, small: true},
  ])('is one that brings $what: $small', ({changes, small}) => {
    vi.useFakeTimers({now: 20 * HOUR * 1000})
    // DAI stands under its chain key and the others under their bare ids, so both ways of looking
    // up are used. The NFT is known by its collection.
    const tokens = {
      'eth_token:dai': token,
      dust: {...token, is_verified: false},
      unpriced: {...token, is_core: true, price: 0},
      [NFT]: {...token, collection: {}},
    }
    expect(judgeIsSmallUsdTx({...row, ...changes}, tokens, [])).toBe(small)
  })

  it('may be of a token that counts because it is pinned', () => {
    // The same unverified dust that counts for nothing above; here the pin on the same chain makes
    // its amount count.
    const changes = {receives: JSON.stringify([{token_id: 'dust', amount: 5}])}
    expect(
      judgeIsSmallUsdTx({...row, ...changes}, {dust: {...token, is_verified: false}}, [
        {chainId: 'eth', tokenId: 'dust'},
      ]),
    ).toBe(false)
  })
})

it('turns a cached row into an item, also when its lists are damaged', () => {
  // The empty list stays a list, while the damaged one becomes undefined instead of throwing.
  const read = ensureHistoryListItemFromDb(row)
  expect(read).toMatchObject({
    id: '0x1',
    receives: [],
    sends: undefined,
    key: '0xalice_eth_0x1',
    tx: {from_addr: '0xbob'},
  })
  // A cached row carries no dictionary, so one is added before the symbol can be found.
  expect(getApproveTokeName({...read, tokenDict: {'eth_token:dai': token}})).toBe('DAI')
})
