/*
 * Checks the swap and bridge services against one real app storage with a mocked remote API.
 * Calling start again on that storage plays the next launch of the app, which is how the tests
 * tell persisted state from what lives in memory. Storage and mocks are emptied before each test,
 * so no trade or token leaks into the next.
 */
import {beforeEach, expect, it, vi} from 'vitest'
import {HttpError} from '@/core/foundation/api/fetchBody'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {BridgeService} from './BridgeService'
import {SwapService} from './SwapService'

const {storage, mmkv} = makeAppStorage({id: 'trades of a test'})
const openapi = {postSwap: vi.fn(), postBridgeHistory: vi.fn()}
const start = () => new SwapService({storageAdapter: storage, openapi})

const coin = makeTokenFromChain(CHAINS.ETH)
const token = (id: string, change: Partial<TokenItem> = {}): TokenItem => ({...coin, id, symbol: id, ...change})

beforeEach(() => {
  mmkv.clearAll()
  vi.clearAllMocks()
})

// CELO is in no aggregator's chain list, so the chain is cleared together with both tokens. Of the
// recent tokens, 0xb falls out for its unknown chain, and 0xfake because it carries the coin's
// symbol, name and time under another id. The null history map must still read as 0.
it('forgets chains, aggregators and tokens that are gone, and coins that are none', () => {
  const recentToTokens = [coin, token('0xa'), token('0xb', {chain: 'gone'}), {...coin, id: '0xfake'}]
  const selected = {selectedChain: 'CELO', selectedFromToken: coin, selectedToToken: coin, selectedDex: 'gone'}
  storage.setItem('swap', {...selected, recentToTokens, openSwapHistoryTs: null})
  const service = start()
  expect(service.getRecentSwapToTokens()).toEqual([coin, token('0xa')])
  expect([service.getSelectedChain(), service.getSelectedFromToken(), service.getSelectedDex()]).toEqual([
    null,
    undefined,
    null,
  ])
  expect(service.getOpenSwapHistoryTs('0xa')).toBe(0)
})

// After a to f the list is f e d c b. Choosing c again moves it to the front, c f e d b, and c on
// bsc counts as another token, so b drops off the end. Reading through a second service shows that
// the list was stored.
it('keeps the five latest tokens, each once for its chain', () => {
  const service = start()
  for (const id of ['a', 'b', 'c', 'd', 'e', 'f', 'c']) service.setRecentSwapToToken(token(id))
  service.setRecentSwapToToken(token('c', {chain: 'bsc'}))
  expect(
    start()
      .getRecentSwapToTokens()
      .map(({id, chain}) => `${id} ${chain}`),
  ).toEqual(['c bsc', 'c eth', 'f eth', 'e eth', 'd eth'])
})

// The price is still offered at exactly 3,600,000 ms and no longer one millisecond later. The
// level "fast" then returns, so choosing a price must not erase the level stored before it.
it('offers a gas price for an hour, then the level chosen before it', () => {
  vi.useFakeTimers()
  const service = start()
  service.updateLastTimeGasSelection(1, {lastTimeSelect: 'gasLevel', gasLevel: 'fast'})
  service.updateLastTimeGasSelection(1, {lastTimeSelect: 'gasPrice', gasPrice: 7})
  vi.advanceTimersByTime(3_600_000)
  expect(service.getLastTimeGasSelection(1)).toMatchObject({lastTimeSelect: 'gasPrice', gasPrice: 7})
  vi.advanceTimersByTime(1)
  expect(service.getLastTimeGasSelection(1)).toEqual({lastTimeSelect: 'gasLevel', gasLevel: 'fast'})
  vi.useRealTimers()
})

const quote = {
  pay_token_id: 'eth',
  pay_token_amount: 1,
  receive_token_id: '0xa',
  receive_token_amount: 2,
  slippage: 0.01,
}
/**
 * The data is in small letters while the quotes are added under 0xDATA, so a match depends on the
 * key ignoring case.
 */
const tx = {chainId: 1, from: '0xa', data: '0xdata'}

it('reports a trade once, when its own transaction was pushed, and again until the remote API has answered', async () => {
  const transfer = {
    aggregator_id: 'a',
    bridge_id: 'b',
    from_chain_id: 'eth',
    from_token_id: 'eth',
    from_token_amount: '1',
    to_chain_id: 'bsc',
    to_token_id: 'bsc',
    to_token_amount: 5,
    ferno_fee: 0,
    slippage: 0.01,
  }
  const startBridge = () => new BridgeService({storageAdapter: storage, openapi})
  const bridge = startBridge()
  const swap = start()
  swap.addTx('ETH', '0xDATA', {quote, dex_id: 'odos'})
  bridge.addTx('ETH', '0xDATA', transfer)
  openapi.postSwap.mockRejectedValueOnce(new HttpError('status', 'too many requests', {status: 429}))
  openapi.postBridgeHistory.mockRejectedValueOnce(new HttpError('network', 'no connection'))

  // On BSC no quote matches, so nothing is posted. The first ETH round posts and fails, which
  // keeps the report. By the second the quote is used up, but the stored report is found by its id
  // and posted again, making two calls for each service.
  for (const chain of ['BSC', 'ETH', 'ETH']) {
    await swap.postSwap(chain, '0xhash', tx)
    await bridge.postBridge(chain, '0xhash', tx)
  }
  const sent = {tx, tx_id: '0xhash'}
  const [swapped, bridged] = [
    {quote, dex_id: 'odos', ...sent},
    {...transfer, ...sent},
  ]
  expect(openapi.postSwap.mock.calls).toEqual([[swapped], [swapped]])
  expect(openapi.postBridgeHistory.mock.calls).toEqual([[bridged], [bridged]])
  // A fresh service reads the list from storage, so the answered report must be gone there too.
  expect(startBridge().reports.untold).toEqual([])
})

it('reports a trade after the next start if the app ended during its push, but none that never went out', async () => {
  const ended = start()
  ended.addTx('ETH', '0xdata', {quote, dex_id: 'odos'})
  // Only note runs, as if the app ended before tell. Noting does not use up the quote, so both ids
  // get a report from the same one.
  for (const txId of ['0xrefused', '0xretry']) ended.reports.note('ETH', txId, tx)
  await new Promise(resolve => setImmediate(resolve))

  const {reports} = start()
  // The predicate says which transactions went out: 0xrefused is dropped without a post, 0xretry
  // is posted and then cleared.
  await reports.repeat(({tx_id}) => tx_id === '0xretry')
  expect(openapi.postSwap.mock.calls).toMatchObject([[{tx_id: '0xretry', tx, quote}]])
  expect(reports.untold).toEqual([])
})
