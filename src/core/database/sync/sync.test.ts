/*
 * Runs the cache's writers against a real database in memory, under a clock that stands still
 * until a test moves it. Writers are mostly started with `void`, because they wait for timers that
 * the test itself must advance; awaiting them first would hang. `passTime` then lets the due
 * batches be written, and the test reads the rows back or compares the announcements gathered in
 * `events`. Database, clock and `events` are renewed before each test.
 */
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {syncRemoteBuyHistory, syncRemoteHistory} from '@/core/history/sync/remoteHistory'
import {updateSwapFailHistoryItem} from '@/core/history/sync/updateSwapFailHistoryItem'
import {appOrmEvents, type RemoteDataUpserted} from '../appOrmEvents'
import {abortAllSyncTasks} from '../batchSave'
import {prepareAppDataSource} from '../dataSource'
import {BuyItemEntity} from '../entities/BuyItemEntity'
import {HistoryItemEntity} from '../entities/HistoryItemEntity'
import {NFTItemEntity} from '../entities/NFTItemEntity'
import {PortocolItemEntity} from '../entities/PortocolItemEntity'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {fillTokens, sendOf, startTestCache} from '../testCache'
import {patchSingleToken} from './patchSingleToken'
import {syncRemoteNFTs, syncRemotePortocols, syncRemoteTokens} from './remoteLists'

const ALICE = '0xAlice'
const START = 1_700_000_000_000

let events: RemoteDataUpserted[]
const hear = (event: RemoteDataUpserted) => void events.push(event)

beforeEach(async () => {
  await startTestCache()
  // The clock starts after the database is up. Just these three are faked, so whatever else the
  // database driver uses to come back with an answer keeps running in real time.
  vi.useFakeTimers({now: START, toFake: ['Date', 'setTimeout', 'clearTimeout']})
  events = []
  appOrmEvents.on('onRemoteDataUpserted', hear)
})

// Pending tasks end before the database is destroyed, so that no batch comes due without one.
// `hear` is a constant because `off` must be given the same function as `on`.
afterEach(async () => {
  abortAllSyncTasks()
  appOrmEvents.off('onRemoteDataUpserted', hear)
  vi.useRealTimers()
  await (await prepareAppDataSource()).destroy()
})

/** Lets time pass, and what is due then be written. */
async function passTime(milliseconds: number) {
  await vi.advanceTimersByTimeAsync(milliseconds)
  // No test stores rows for this owner, so nothing is lost. Awaiting one more write gives those
  // that the timers just set off the time to end.
  await TokenItemEntity.deleteForAddress('nobody')
}

const idsOf = async (owner = ALICE) => (await TokenItemEntity.batchQueryTokens(owner)).map(token => token.id)
const manyTokens = (count: number) => Array.from({length: count}, (_, index) => tokenOf(`${index}`))

describe('a list', () => {
  it('comes in slices, core tokens first, and passes for the whole only at the end', async () => {
    await fillTokens(ALICE, ['sold'])
    // The lifetime of a list is 600,000 ms, so after 700,000 the old row 'sold' is expired before
    // the new list begins.
    await vi.advanceTimersByTimeAsync(700_000)
    // 'dust' is handed over first, but `coreFirst` moves it behind the others. The 300 numbered
    // tokens fill the first batch exactly, and 'dust' goes alone in the second.
    void syncRemoteTokens(ALICE, [tokenOf('dust', {is_core: false}), ...manyTokens(300)])

    await passTime(1499)
    expect(events).toEqual([])
    await passTime(1)
    // One batch of two is written: the owner still counts as expired and 'sold' is still there.
    // Fresh time and deletion both wait for the last batch, so a list cut short never passes for
    // the whole.
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(true)
    expect(await idsOf()).toContain('sold')
    await passTime(1500)
    // Owners are found whatever the case of their letters: the rows were written for '0xAlice'.
    expect(await TokenItemEntity.isExpired('0xALICE')).toBe(false)
    const ids = await idsOf('0xalice')
    expect([ids.length, ids.at(-1), ids.includes('sold')]).toEqual([301, 'dust', false])
    // The events keep the owner as the caller wrote it. `count` is the size of the batch, `total`
    // that of the whole list, and `round` starts at 0.
    expect(
      events.map(({owner_addr, taskFor, success, syncDetails: {count, total, round}}) => [
        owner_addr,
        taskFor,
        success,
        count,
        total,
        round,
      ]),
    ).toEqual([
      [ALICE, 'token', true, 300, 301, 0],
      [ALICE, 'token', true, 1, 301, 1],
    ])
  })

  it('gives way to a newer one of the same owner', async () => {
    // 601 tokens need three batches, due at 1500, 3000 and 4500 ms. Just the first is written
    // before the newer list takes over, so one event carries the total 601.
    void syncRemoteTokens(ALICE, manyTokens(601))
    await passTime(1500)
    void syncRemoteTokens('0xALICE', [tokenOf('new')])
    await passTime(5000)
    // The 300 rows that the older list had already written go too, since the newer list replaces
    // all that the owner had.
    expect(await idsOf()).toEqual(['new'])
    expect(events.map(event => event.syncDetails.total)).toEqual([601, 1])
  })

  it('deletes nothing and does not pass for fresh when a batch could not be written', async () => {
    const source = await prepareAppDataSource()
    // The trigger makes SQLite refuse token '7', which lies in the first batch of 300. That fails
    // the batch as a whole, not just one row.
    await source.query(`CREATE TRIGGER refuse BEFORE INSERT ON ${TokenItemEntity.table} WHEN NEW.id = '7'
      BEGIN SELECT RAISE(ABORT, 'refused'); END`)
    await fillTokens(ALICE, ['known'])
    await vi.advanceTimersByTimeAsync(700_000)
    void syncRemoteTokens(ALICE, manyTokens(301))
    await passTime(3000)
    expect(events.map(event => event.success)).toEqual([false, true])
    // The second batch holds the single token '300' and is written in spite of the failure before
    // it. 'known' stays although the list lacks it: after a failed batch, absence from the list is
    // no ground for deleting.
    expect((await idsOf()).sort()).toEqual(['300', 'known'])
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(true)
  })

  it('is not fresh when a part of it could not be fetched', async () => {
    await fillTokens(ALICE, ['sold', 'kept'])
    // Moves the clock on, so that the list was asked for later than the rows it replaces.
    await passTime(1)
    void syncRemoteTokens(ALICE, [tokenOf('found'), tokenOf('kept')], {isComplete: false})
    await passTime(1500)
    // An incomplete list still deletes what it lacks, here 'sold'. What it loses is freshness
    // alone: `syncList` then reports 0 as the time since when the list is known.
    expect(await idsOf()).toEqual(['found', 'kept'])
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(true)
  })

  it.each([
    {entity: TokenItemEntity, sync: syncRemoteTokens, read: TokenItemEntity.batchQueryTokens},
    {entity: NFTItemEntity, sync: syncRemoteNFTs, read: NFTItemEntity.batchQueryNFTs},
    {entity: PortocolItemEntity, sync: syncRemotePortocols, read: PortocolItemEntity.batchQueryPortocols},
  ])(
    'may be empty, which counts as known for ten minutes, but not before: $entity.tableName',
    async ({entity, sync, read}) => {
      void sync(ALICE, [])
      await passTime(1500)
      expect([await read(ALICE), await entity.getCountOfAccount()]).toEqual([[], 1])
      // The ten minutes run from the moment of asking, not of writing 1500 ms later. At exactly
      // 600,000 ms the list is still fresh, and one millisecond more ends it.
      await passTime(600_000 - 1500)
      expect(await entity.isExpired(ALICE)).toBe(false)
      await passTime(1)
      expect(await entity.isExpired(ALICE)).toBe(true)
      // Puts the clock 99,999 ms before the moment of asking. A time that lies in the future
      // counts as expired, otherwise a clock put back would keep old rows fresh for long.
      vi.setSystemTime(Date.now() - 700_000)
      expect(await entity.isExpired(ALICE)).toBe(true)
    },
  )
})

it('NFTs are read in the order in which they were written last', async () => {
  const nft = (id: string, changes: Partial<NFTItem> = {}): NFTItem => ({
    id,
    chain: 'eth',
    contract_id: '',
    inner_id: '',
    name: id,
    contract_name: '',
    amount: 1,
    content: '',
    ...changes,
  })
  void syncRemoteNFTs(ALICE, [nft('a'), nft('b'), nft('c')])
  await passTime(1500)
  const collection = {id: 'cats', chain: 'eth', name: 'Cats'}
  // 'a' is core and therefore moves ahead of 'c', while 'b' is missing and must go. The order read
  // back is that of this list, not of the first one.
  void syncRemoteNFTs(ALICE, [nft('c'), nft('a', {is_core: true, collection})])
  await passTime(1500)
  const nfts = await NFTItemEntity.batchQueryNFTs(ALICE)
  // The written items had no `content_type`, and 'c' has no collection: the cache fills in
  // 'image_url' and an empty object.
  expect(nfts.map(({id, content_type, collection}) => ({id, content_type, collection}))).toEqual([
    {id: 'a', content_type: 'image_url', collection},
    {id: 'c', content_type: 'image_url', collection: {}},
  ])
})

it('DeFi positions come back as they were', async () => {
  const position = {name: 'Farming', pool: {id: 'pool'}, update_at: 1, stats: {net_usd_value: 5}}
  const protocol: ComplexProtocol = {
    id: 'farm',
    chain: 'eth',
    name: 'Farm',
    site_url: '',
    logo_url: '',
    has_supported_portfolio: true,
    portfolio_item_list: [position],
  }
  // The same protocol id on two chains must stay two rows, so the id alone cannot be the key.
  void syncRemotePortocols(ALICE, [protocol, {...protocol, chain: 'base'}])
  await passTime(1500)
  const stored = await PortocolItemEntity.batchMultAddressPortocols([ALICE])
  expect(stored).toMatchObject([protocol, {...protocol, chain: 'base'}])
})

describe('one token', () => {
  it('does not make a new owner look complete, nor disturb a list that is being written', async () => {
    void patchSingleToken(ALICE, tokenOf('bought'))
    await passTime(1000)
    // A single token gives no time since when the whole list is known, so the owner stays expired
    // and the full list will still be fetched.
    expect([await idsOf(), await TokenItemEntity.isExpired(ALICE)]).toEqual([['bought'], true])

    void syncRemoteTokens(ALICE, manyTokens(301))
    await passTime(1500)
    // Token '0' was in the batch just written, and '300' still waits. The patch must not end that
    // waiting batch, and its amount must outlast the end of the older list.
    void patchSingleToken(ALICE, tokenOf('0', {amount: 5}))
    await passTime(1500)
    const tokens = await TokenItemEntity.batchQueryTokens(ALICE)
    // 301 are the ids '0' to '300': the rest of the list arrived, and 'bought', which it lacks, is
    // gone.
    expect([tokens.length, tokens.find(token => token.id === '0')?.amount]).toEqual([301, 5])
    expect(await TokenItemEntity.isExpired(ALICE)).toBe(false)
  })
})

describe('the history', () => {
  const item = (id: string, changes = {}) => sendOf(id, ALICE, changes)

  it('adds up from pages that follow each other quickly', async () => {
    // The second owner shows that the end of one sync changes the loading mark of its own address
    // alone.
    let loading: Record<string, boolean> = {[ALICE]: true, '0xbob': true}
    const setLoading = (change: (known: typeof loading) => typeof loading) => {
      loading = change(loading)
    }
    const order = {id: 'order', user_addr: ALICE, status: 'pending', create_at: 1} as const
    const service_provider = {id: 'pay', name: 'Pay', logo_url: ''}
    const receive = {receive_token: tokenOf('eth'), receive_chain_id: 'eth', receive_tx_id: ''}
    const orders: BuyOrder[] = [
      {...order, ...receive, service_provider, pay_usd_amount: 12.5, pay_currency_code: 'USD'},
    ]

    // Both pages start in the same instant. Unlike a newer token list, the second page must not
    // end the first, or item '1' would be lost.
    void syncRemoteHistory(ALICE, [item('1'), item('2', {tx: null})], setLoading, () => {})
    void syncRemoteHistory(ALICE, [item('3')], setLoading, () => {})
    void syncRemoteBuyHistory(ALICE, orders)
    void syncRemoteBuyHistory(
      ALICE,
      orders.map(order => ({...order, id: 'next', create_at: 2, status: 'success'})),
    )
    await passTime(1500)

    // Item '2' came without a transaction and therefore does not appear.
    expect((await HistoryItemEntity.getAllHistoryItem(ALICE)).map(row => row.txHash)).toEqual(['1', '3'])
    expect(loading).toEqual({[ALICE]: false, '0xbob': true})
    // The newest order comes first: `create_at` 2 before 1. The nested provider survives being
    // stored.
    expect(await BuyItemEntity.getAllHistoryItem([ALICE])).toMatchObject([
      {id: 'next'},
      {id: 'order', service_provider},
    ])
    // The amount went in as the number 12.5 and comes out as text.
    expect(await BuyItemEntity.getAllPending(ALICE)).toMatchObject([{id: 'order', pay_usd_amount: '12.5'}])
    expect(await BuyItemEntity.getLatestTime(ALICE)).toBe(2)
  })

  it('shows what a failed swap would have moved', () => {
    // The swap brought 0 of this token, yet 9 must be shown: the least that it was to bring.
    const receiveToken = {...tokenOf('usdc', {amount: 0}), min_amount: 9, min_raw_amount: '9000000'}
    const swap = {
      payToken: tokenOf('eth', {amount: 2}),
      receiveToken,
      minReceive: {...receiveToken, amount: 9},
      receiver: ALICE,
      slippageTolerance: null,
      usdValueDiff: '0',
      usdValuePercentage: 0,
      balanceChange: {success: false, support: true},
    }
    const maxGasTx: TxHistoryRecord = {
      address: ALICE,
      nonce: 0,
      chainId: 1,
      rawTx: {from: ALICE, chainId: 1},
      createdAt: 0,
      isPending: false,
      hash: '0xswap',
      action: {actionData: {swap}},
    }
    let dict = {}
    // Runs the update on a new row and reads back its two lists, which the row holds as JSON text.
    const show = (status: number, txHash: string) => {
      const row = Object.assign(new HistoryItemEntity(), {status, txHash})
      updateSwapFailHistoryItem(row, [{maxGasTx}], change => {
        dict = change(dict)
      })
      return [JSON.parse(row.sends), JSON.parse(row.receives)]
    }
    // Two cases leave the row alone: status 1, which did not fail, and a failed hash that no local
    // record knows. Just the failed swap with a known hash is filled in.
    expect(show(1, '0xswap')).toEqual([[], []])
    expect(show(0, '0xother')).toEqual([[], []])
    expect(show(0, '0xswap')).toEqual([[{token_id: 'eth', amount: 2}], [{token_id: 'usdc', amount: 9}]])
    expect(Object.keys(dict)).toEqual(['eth_token:eth', 'eth_token:usdc'])
  })
})
