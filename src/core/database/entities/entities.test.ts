/*
 * Runs the entities against a real test database and checks what comes back after writing, rather
 * than the SQL text. Each test starts a fresh cache, freezes the clock at START and closes the
 * database at the end. Rows are written through the same helpers that the syncing code uses, so
 * filling, column conversion and reading are tested together. Expiry and delayed work are reached
 * by moving the fake clock.
 */
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {prepareAppDataSource, writeToCache} from '../dataSource'
import {makeRow} from '../sync/makeRow'
import {syncCexInfo} from '../sync/syncCexInfo'
import {fillTokens, sendOf, startTestCache} from '../testCache'
import {transactionCache} from '../transactionCache'
import {CexEntity} from './CexEntity'
import {CopyTradingBuyItemEntity} from './CopyTradingBuyItemEntity'
import {HistoryItemEntity} from './HistoryItemEntity'
import {LocalHistoryItemEntity} from './LocalHistoryItemEntity'
import {saveRows} from './rows'
import {SwapItemEntity} from './SwapItemEntity'
import {TokenItemEntity} from './TokenItemEntity'

/**
 * The capital letter is deliberate input: rows are stored under '0xalice', so reads with other
 * spellings show that owners are compared in lower case.
 */
const ALICE = '0xAlice'
/**
 * In milliseconds and a multiple of 1000, so dividing by 1000 gives whole seconds for the history
 * tests.
 */
const START = 1_700_000_000_000

beforeEach(async () => {
  await startTestCache()
  // Just these three are faked, after the cache has started; other timers keep running for real.
  vi.useFakeTimers({now: START, toFake: ['Date', 'setTimeout', 'clearTimeout']})
})

afterEach(async () => {
  // Real timers return before the database is closed, so that closing does not wait on a clock
  // that stands still.
  vi.useRealTimers()
  await (await prepareAppDataSource()).destroy()
})

describe('tokens', () => {
  // The dollar value is set through the price, with tokenOf's own amount left in place.
  const worth = (id: string, usd: number, changes = {}) => tokenOf(id, {price: usd, ...changes})

  it('come back as they were given', async () => {
    // Every field, so that none is forgotten when the cache fills its row.
    const token: Required<TokenItem> = {
      ...tokenOf('eth', {amount: 0.1, price: 1e-9, is_verified: true, is_wallet: true, optimized_symbol: 'E'}),
      display_symbol: 'ETHER',
      raw_amount: '123456789012345678901234567890',
      raw_amount_hex_str: '0x1',
      usd_value: 2,
      price_24h_change: 0.1,
      value_24h_change: 0.05,
      cex_ids: ['exchange'],
      is_scam: true,
      is_suspicious: true,
      is_infinity: true,
      low_credit_score: true,
      credit_score: 7,
      content_type: 'image',
      content: 'picture',
      inner_id: '3',
    }
    // Besides the full token there is one with a huge amount and few fields, and one with nothing
    // left, which must not be listed.
    await fillTokens(ALICE, [token, tokenOf('spam', {amount: 1e30, raw_amount: 5}), tokenOf('sold', {amount: 0})])
    const [eth, spam, ...others] = await TokenItemEntity.batchQueryTokens('0xALICE')
    expect(eth).toMatchObject({...token, owner_addr: '0xalice', _db_id: '0xalice-eth-eth-3'})
    // 1e30 is far beyond the integer range of SQLite and still returns unchanged. A raw amount
    // given as a number returns as a number, and the missing value_24h_change becomes 1.
    expect(spam).toMatchObject({amount: 1e30, raw_amount: 5, value_24h_change: 1, cex_ids: []})
    expect(spam?.price_24h_change).toBeUndefined()
    expect(others).toEqual([])
  })

  // The prices 500, 100, 30 and 9 make a tenth of the total 63.9, which already rules out 30 and
  // 9. With the share filter off, 30 passes the ten-dollar limit; with both off, the count
  // decides, and 0 lifts it.
  it.each([
    {options: {}, ids: ['a', 'b']},
    {options: {filter_tokenGte10Dollar: false}, ids: ['a', 'b']},
    {options: {filter_tokenProportionGte10Percent: false}, ids: ['a', 'b', 'c']},
    {
      options: {filter_tokenGte10Dollar: false, filter_tokenProportionGte10Percent: false, topCount: 3},
      ids: ['a', 'b', 'c'],
    },
    {
      options: {filter_tokenGte10Dollar: false, filter_tokenProportionGte10Percent: false, topCount: 0},
      ids: ['a', 'b', 'c', 'd'],
    },
  ])('of the most value: $options', async ({options, ids}) => {
    await fillTokens(ALICE, [worth('d', 9), worth('a', 500), worth('c', 30), worth('b', 100)])
    // Both would lead the list at a price of 900: the first is dropped for not being a core token,
    // the second because none of it is held.
    await fillTokens(ALICE, [worth('x', 900, {is_core: false}), worth('sold', 900, {amount: 0})])
    expect((await TokenItemEntity.queryTokensByOwner(ALICE, options)).map(token => token.id)).toEqual(ids)
  })

  it('are found by what a person types, and by what a form asks', async () => {
    await fillTokens(ALICE, [worth('one', 1, {name: 'Tether', chain: 'bsc', cex_ids: ['exchange']}), worth('two', 2)])
    await fillTokens('0xBob', [worth('two', 2), worth('three', 3, {name: "e' OR 1=1"})])
    const search = async (filter: object) => (await TokenItemEntity.searchAllTokens(filter)).map(({id}) => id)
    // All three match through their chain 'eth'. Tether contains 'et' too, but its name does not
    // begin with it and its chain is 'bsc'. The token 'two' appears once per owner.
    expect(await search({keyword: 'et'})).toEqual(['three', 'two', 'two'])
    expect(await search({keyword: 'teth'})).toEqual(['one'])
    // The quote is part of the search value and must not end the SQL string; one hit shows that it
    // was bound as a parameter.
    expect(await search({keyword: "e' OR"})).toEqual(['three'])
    expect(await search({addresses: [ALICE], chain_server_id: 'eth', only_core_token: true})).toEqual(['two'])

    expect(await TokenItemEntity.getCexIds('one', 'bsc')).toEqual({find: true, cex_ids: ['exchange']})
    // The token is known on 'bsc' alone, and an id on the wrong chain counts as not found.
    expect(await TokenItemEntity.getCexIds('one', 'eth')).toEqual({find: false, cex_ids: []})
    expect(await TokenItemEntity.batchMultiAddressTokensByIdAndChain([ALICE, '0xbob'], 'eth', 'two')).toHaveLength(2)
    expect(await TokenItemEntity.getTokenWithMaxUsdValue(ALICE, [])).toMatchObject({id: 'two'})
    expect(await TokenItemEntity.getTokenWithMaxUsdValue(ALICE, [{chain: 'bsc', tokenId: 'one'}])).toMatchObject({
      id: 'one',
    })
    // The id exists for this owner, but on 'eth', so naming it on 'bsc' finds nothing.
    expect(await TokenItemEntity.getTokenWithMaxUsdValue(ALICE, [{chain: 'bsc', tokenId: 'two'}])).toBeUndefined()
  })

  it('are found by their id among all owners without a look at every row', async () => {
    const source = await prepareAppDataSource()
    // The spy records the statement that the entity really sends, so the plan below is that of the
    // real query and not of a copy.
    const query = vi.spyOn(source, 'query')
    await TokenItemEntity.getCexIds('one', 'eth')
    const [sql, parameters] = query.mock.lastCall ?? []
    const [step] = await source.query(`EXPLAIN QUERY PLAN ${sql}`, parameters)
    // SQLite says SEARCH when it uses an index and SCAN when it walks the table; both columns must
    // take part in the search.
    expect(step.detail).toMatch(/^SEARCH .*id=\? AND chain=\?/)
  })

  it('expire together, with the oldest, or when told to', async () => {
    await fillTokens(ALICE, ['old'])
    vi.setSystemTime(START + 600_000)
    await fillTokens(ALICE, ['new'])
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(false)
    // Called 600 seconds after START with 10 seconds to go, so the limit falls at START + 610 000.
    // That very millisecond is still valid, the next one is not.
    await TokenItemEntity.willExpired('0xalice', 10_000)
    vi.setSystemTime(START + 610_000)
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(false)
    vi.setSystemTime(START + 610_001)
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(true)
  })
})

describe('the remote history', () => {
  const item = (id: string, time_at: number, changes = {}) => sendOf(id, ALICE, {time_at, ...changes})
  const save = (...items: TxHistoryItem[]) =>
    writeToCache(source =>
      saveRows(
        source,
        HistoryItemEntity,
        items.map(one => makeRow(HistoryItemEntity, ALICE, one)),
      ),
    )
  const hashes = (rows: {txHash: string}[]) => rows.map(row => row.txHash)
  // History times are in seconds, unlike START.
  const now = START / 1000

  it('is told newest first, of 90 days, with or without scams', async () => {
    // A send that someone else made: it stays in the history but must be missing from the own
    // sends below.
    const tx = {name: '', status: 1, from_addr: '0xother', to_addr: ''}
    // 7 776 000 seconds are 90 days. The row exactly at the limit is kept, the one a second older
    // is not.
    await save(item('edge', now - 7_776_000), item('old', now - 7_776_001), item('scam', now, {is_scam: true}))
    await save(item('new', now - 1, {tx}), item('got', now - 2, {cate_id: 'receive'}))
    const read = HistoryItemEntity.getAllHistoryItemSortedByTime
    // A limit of 0 means no limit, so all rows inside the 90 days come back.
    expect(hashes(await read([ALICE], 0))).toEqual(['scam', 'new', 'got', 'edge'])
    // The scam is removed before the limit counts, otherwise just 'new' would remain.
    expect(hashes(await read([ALICE], 2, true))).toEqual(['new', 'got'])
    expect(hashes(await read([ALICE], 0, false, 'receive', 0))).toEqual(['got'])
    // With `since` at 0 the 90 days no longer apply, so 'old' appears.
    expect(hashes(await read([ALICE], 0, true, 'send', 0))).toEqual(['new', 'edge', 'old'])
    // This reader has no time window, so 'old' is included; 'new' has another sender and 'got' is
    // no send.
    expect(hashes(await HistoryItemEntity.getAllSendItemsTriggeredByImportedAddr([ALICE]))).toEqual(['edge', 'old'])
    expect([await HistoryItemEntity.getLatestTime(ALICE), await HistoryItemEntity.getLatestTime('0xbob')]).toEqual([
      now,
      0,
    ])
    expect(await HistoryItemEntity.findOne({where: {txHash: 'got', chain: 'eth'}})).toMatchObject({
      time_at: now - 2,
      sends: '[]',
    })
  })

  it('knows which transactions touched a token', async () => {
    const sent = {token_id: 'usdc', amount: 1, to_addr: '0xbob'}
    const received = {token_id: 'usdc', amount: 1, from_addr: '0xbob'}
    // The wanted token is second in the list of sends, so a query that looked at the first entry
    // alone would miss it.
    await save(item('sent', 1, {sends: [{...sent, token_id: 'dai'}, sent]}), item('got', 2, {receives: [received]}))
    await save(item('approved', 3, {token_approve: {token_id: 'usdc', spender: '0xdex'}}), item('no', 4))
    // Same token id on another chain, which must not be mixed in.
    await save(item('elsewhere', 5, {chain: 'bsc', sends: [sent]}))
    const rows = await HistoryItemEntity.getTokenHistoryItemSortedByTime([ALICE], 'usdc', 'eth')
    expect(hashes(rows)).toEqual(['approved', 'got', 'sent'])
    // One JSON.parse is enough: the column's transformer has already removed the outer string
    // layer.
    expect(JSON.parse(rows[1]?.receives ?? '')).toEqual([received])
  })
})

describe('the history of own sends', () => {
  // The raw amount is 15 followed by 17 zeros, which is 1.5 at 18 decimals. The completion time
  // has 999 extra milliseconds to test rounding down, and the price of 0 is expected to vanish.
  const record = (changes: Partial<TxHistoryRecord> = {}): TxHistoryRecord => ({
    address: ALICE,
    nonce: 0,
    chainId: 1,
    rawTx: {from: ALICE, chainId: 1},
    createdAt: START,
    completedAt: START + 999,
    isPending: false,
    hash: '0x1',
    $ctx: {ga: {source: 'sendToken'}},
    gasUSDValue: 0.5,
    action: {actionData: {send: {to: '0xBob', token: tokenOf('usdc', {raw_amount: `15${'0'.repeat(17)}`, price: 0})}}},
    ...changes,
  })

  it('keeps what was sent and leaves out an unknown chain', async () => {
    await transactionCache.saveLocalSend(record())
    await transactionCache.saveLocalSend(record({hash: '0x2', isFailed: true, completedAt: START + 1000, $ctx: {}}))
    // No chain has this id, so the record cannot be filled and no row is written.
    await transactionCache.saveLocalSend(record({hash: '0x3', chainId: 987_654_321}))
    // The failed send finished one millisecond later, which crosses into the next second and so
    // puts it first.
    const [failed, sent, ...others] = await LocalHistoryItemEntity.getAllHistoryItemSortedByTime(['0xalice'])
    expect(failed).toMatchObject({txHash: '0x2', status: 0, tx_usd_gas_fee: 0.5})
    expect(sent).toMatchObject({chain: 'eth', status: 1, time_at: START / 1000, historyItemCateType: 'send'})
    expect(JSON.parse(sent?.sends ?? '')).toEqual([{amount: 1.5, to_addr: '0xBob', token_id: 'usdc'}])
    expect(others).toEqual([])
    // The second record has no source in its context, so it is not counted as coming from the send
    // screen.
    expect(await LocalHistoryItemEntity.batchMultAddressSend([ALICE])).toMatchObject([{txHash: '0x1'}])
  })
})

it('swaps are stored by chain and hash, with their latest state', async () => {
  const trade = {tx_id: '0x1', chain: 'eth', status: 'Pending', create_at: 1, finished_at: 0}
  const details = {
    pay_token: tokenOf('a'),
    receive_token: tokenOf('b'),
    actual: {pay_token_amount: 1, receive_token_amount: 1},
  }
  // Three trades but two keys: the first and third share hash and chain, and the later state must
  // win even within one save.
  const trades = [trade, {...trade, chain: 'bsc', create_at: 2}, {...trade, status: 'Finished'}]
  const rows = trades.map(one => makeRow(SwapItemEntity, ALICE, {...one, ...details}))
  await writeToCache(source => saveRows(source, SwapItemEntity, rows))
  expect(await SwapItemEntity.getAllHistoryItem([ALICE])).toMatchObject([
    {chain: 'bsc'},
    {chain: 'eth', status: 'Finished'},
  ])
})

it('no exchange is an answer too, good for a day', async () => {
  // The promise is not awaited here; the clock is moved on by a second so that the delayed write
  // happens before the read.
  void syncCexInfo(ALICE, null)
  await vi.advanceTimersByTimeAsync(1000)
  // A null answer is stored as a row with empty fields, so that 'no exchange' can be told from
  // 'never asked'.
  expect(await CexEntity.queryCexInfo(ALICE)).toEqual({id: '', is_deposit: false, name: '', logo_url: ''})
  expect(await CexEntity.getCexList()).toHaveLength(1)
  // 86 400 000 milliseconds are one day; the answer is valid up to and including that moment.
  vi.setSystemTime(START + 86_400_000)
  expect(await CexEntity.isExpired(ALICE)).toBe(false)
  vi.setSystemTime(START + 86_400_001)
  expect(await CexEntity.isExpired(ALICE)).toBe(true)
})

describe('tokens bought by copying a trade', () => {
  // The hash is made from the amount, so two purchases of the same token need different amounts to
  // be distinct transactions.
  const buy = (id: string, amount: number, paid: number) =>
    CopyTradingBuyItemEntity.insertBuyItem(ALICE, {
      hash: `0x${amount}`,
      id,
      chain: 'eth',
      amount,
      price: 1,
      from_token_id: 'eth',
      from_token_amount: paid,
      from_token_price: 1,
    })

  it('are valued by what is still held of them', async () => {
    await buy('meme', 10, 10)
    await buy('meme', 30, 60)
    await buy('sold', 1, 1)
    await fillTokens(ALICE, [tokenOf('meme', {amount: 25, price: 3}), tokenOf('sold', {amount: 0})])
    const items = await CopyTradingBuyItemEntity.queryCopyTradingItems()
    // 10 and 60 paid for 10 and 30 units make 70 / 40 = 1.75 on average. The value uses the 25
    // still held at a price of 3, which is 75, and not the 40 bought. 'sold' has a balance of 0
    // and is left out.
    expect(items).toMatchObject([{id: 'meme', buy_amount: 40, buy_price: 1.75, realAmount: 25, holdingUsdValue: 75}])
    expect(items).toHaveLength(1)
  })

  it('are forgotten when a fresh list misses them at two looks, an hour after the purchase', async () => {
    await buy('sold', 1, 1)
    await buy('back', 1, 1)
    // Starts the clean-up, lets `meanwhile` change the cache one millisecond before the second
    // look at 60 seconds, then lets it finish and gives the number of purchases left.
    const forget = async (meanwhile = async () => {}) => {
      const done = CopyTradingBuyItemEntity.deleteExpiredBuyItem()
      await vi.advanceTimersByTimeAsync(59_999)
      await meanwhile()
      await vi.advanceTimersByTimeAsync(1)
      await done
      return CopyTradingBuyItemEntity.count()
    }
    await fillTokens(ALICE, ['eth'])
    // The token list misses both purchases, but they are minutes old at most, so nothing is
    // deleted.
    expect(await forget()).toBe(2)

    vi.setSystemTime(START + 3_601_000)
    // Now the purchases are over an hour old, but so is the token list, which therefore proves
    // nothing.
    expect(await forget()).toBe(2)
    await TokenItemEntity.clear()
    // An empty cache is no proof of a sale either, so both stay.
    expect(await forget()).toBe(2)
    await fillTokens(ALICE, ['eth'])
    // The list is fresh and lacks both at the first look. 'back' turns up before the second one
    // and is kept, while 'sold' is missing twice and goes.
    expect(await forget(() => fillTokens(ALICE, ['back']))).toBe(1)
    expect(await CopyTradingBuyItemEntity.findOne({where: {id: 'back'}})).not.toBeNull()
  })
})
