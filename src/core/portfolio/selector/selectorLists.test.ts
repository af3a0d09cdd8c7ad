/*
 * Covers the path of a token into a selector: ranking by keyword, filtering out repeats, marking
 * and splitting into large and small, and the order of rows by chain. Rows are compared by name,
 * where a summary row gives its row kind and a token its id. The chain cases also write to the
 * shared chain store and have to reset it.
 */
import {describe, expect, it, onTestFinished} from 'vitest'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {createTestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {settingsOf} from '../testing/testAssets'
import {rankTokens} from './rankTokens'
import {arrangeOwnTokens, filterTokens, markTokens} from './selectorLists'
import {bySupportedChains, type SelectorRow, selectorRows} from './selectorRows'

const names = (rows: readonly SelectorRow[]) => rows.map(row => ('row' in row ? row.row : row.id))

it('ranks exact hits, then core tokens, then the unsuspicious, then hits in the address, then by value', () => {
  const ranked = [
    tokenOf('exact core', {symbol: 'USD', amount: 0}),
    tokenOf('exact other', {symbol: 'usd', is_core: false}),
    tokenOf('0xusd', {symbol: 'other', amount: 0}),
    tokenOf('valued by its price', {symbol: 'PUSD', usd_value: 0, amount: 9}),
    tokenOf('less', {symbol: 'PUSD', usd_value: 5}),
    tokenOf('suspicious', {symbol: 'PUSD', is_suspicious: true, amount: 1000}),
    tokenOf('not core', {symbol: 'PUSD', is_core: false, amount: 2000}),
  ]
  // The input is reversed because sorting is stable: a comparison that found all tokens equal
  // would otherwise pass.
  expect(rankTokens([tokenOf('no hit'), ...ranked].reverse(), 'Usd')).toEqual(ranked)
})

it('drops repeats and excluded ids on every chain, but keeps the same token of two owners', () => {
  const ownedBy = (address: string) => ({...tokenOf('A'), ownerAccount: {address, type: 'key', brandName: 'key'}})
  const tokens = [ownedBy('0x1'), ownedBy('0x1'), ownedBy('0x2'), tokenOf('B'), tokenOf('B', {chain: 'bsc'})]
  // The owner is part of the key, so only the second token of 0x1 is a repeat. B goes on both
  // chains, as exclusion looks at the id alone.
  expect(filterTokens(tokens, {excludeTokens: ['B']})).toEqual([ownedBy('0x1'), ownedBy('0x2')])
})

describe('small tokens', () => {
  const other = (id: string, price: number) => tokenOf(id, {is_core: false, price})
  // None of the ids needs a keyword to be sorted: 'pinned' is not core but its pin keeps it among
  // the large ones, while 'folded' is core and still counts as small.
  const tokens = markTokens(
    [
      other('scam', 0),
      other('unknown', 7),
      tokenOf('folded', {price: 3}),
      other('pinned', 1),
      tokenOf('big', {price: 9}),
    ],
    settingsOf({pinedQueue: [{tokenId: 'pinned', chainId: 'eth'}], foldTokens: [{tokenId: 'folded', chainId: 'eth'}]}),
  )

  it.each([
    {unfolded: 'none', rest: []},
    {unfolded: 'small', rest: ['folded', 'unknown', 'scamTokens']},
    {unfolded: 'all', rest: ['folded', 'unknown', 'scam']},
  ] as const)('with $unfolded unfolded, $rest follow their total', ({unfolded, rest}) => {
    const rows = selectorRows(arrangeOwnTokens(tokens, ''), unfolded)
    expect(names(rows)).toEqual(['big', 'pinned', 'smallTokens', ...rest])
    // Only 'folded' adds its 3. The 7 of 'unknown' is left out of the balance, and 'scam' has no
    // price. The total stays the same however much is unfolded.
    expect(rows[2]).toMatchObject({total: '$3.00'})
  })

  it('are found by a search without unfolding', () => {
    // The search puts its hits into the main list and leaves the small list empty, so no total row
    // appears.
    expect(names(selectorRows(arrangeOwnTokens(tokens, 'sca'), 'none'))).toEqual(['scam'])
  })
})

it.each([
  {supportChains: [], hasChainFilter: false, shown: ['bsc', 'eth', 'unknown']},
  {supportChains: [], hasChainFilter: true, shown: ['testnet', 'bsc', 'eth', 'unknown']},
  {supportChains: ['ETH'], hasChainFilter: false, shown: ['eth', 'unknown', 'bsc']},
  {supportChains: ['ETH'], hasChainFilter: true, shown: ['eth', 'unknown', 'testnet', 'bsc']},
])('supporting $supportChains, filtered $hasChainFilter: $shown', ({shown, ...options}) => {
  const testnet = createTestnetChain({id: 4242, name: 'Own', nativeTokenSymbol: 'OWN', rpcUrl: 'http://own.example'})
  // The testnet must be registered before the rows are made, or it would pass for an unknown
  // chain, which counts as supported.
  updateChainStore({testnetList: [testnet]})
  onTestFinished(() => updateChainStore({testnetList: []}))
  const tokens = [
    tokenOf('testnet', {chain: testnet.serverId}),
    ...['bsc', 'eth', 'unknown'].map(chain => tokenOf(chain, {chain})),
  ]
  // With ETH supported, 'unknown' joins 'eth' in front because the wallet does not know its chain.
  // The testnet survives only when a chain filter is set.
  expect(names(bySupportedChains(tokens, options))).toEqual(shown)
})
