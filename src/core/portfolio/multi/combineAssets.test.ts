/*
 * Checks how the lists of several addresses are summed, folded and ordered once they are combined.
 * The inputs pass through the builders for a single address, because combining relies on the tags
 * that these set.
 */
import {expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {buildProjectList} from '../defi/tagProfiles'
import {getAllDefiCount} from '../display/foldTotals'
import {tagNfts} from '../nfts/tagNfts'
import {nftOf, protocolOf, settingsOf} from '../testing/testAssets'
import {buildTokenList} from '../tokens/walletTokens'
import {combinedNFTs, combinedProtocols, combinedTokens} from './combineAssets'

it('sums a token over its addresses exactly, each address once and each chain by itself', () => {
  const first = {tokens: buildTokenList([tokenOf('a', {amount: 0.1}), tokenOf('a', {chain: 'bsc', amount: 0.25})], {})}
  const second = {tokens: buildTokenList([tokenOf('a', {amount: 0.2})], {})}
  const fromAddress = [
    {address: '0xa', amount: 0.1},
    {address: '0xb', amount: 0.2},
  ]
  // `0xb` and `0xB` are one address, so the sum is 0.1 + 0.2 and not 0.5. Plain addition of the
  // floats would give 0.30000000000000004, which the exact match on 0.3 rules out.
  expect(combinedTokens({'0xa': first, '0xb': second, '0xB': second}, {})).toMatchObject([
    {chain: 'eth', totalAmount: 0.3, _usdValue: 0.3, _usdValueStr: '$0.30', _amountStr: '0.3', fromAddress},
    {chain: 'bsc', totalAmount: 0.25},
  ])
})

it('folds by the order in which tokens were met, not by the sorted one', () => {
  const settings = {unfoldTokens: [{chainId: 'eth', tokenId: 'chosen'}]}
  const poor = {tokens: buildTokenList([tokenOf('dust'), tokenOf('chosen')], settings)}
  const large = Array.from({length: 13}, (_, index) => tokenOf(`large${index}`, {amount: 1000}))
  const rich = {tokens: buildTokenList(large, settings)}
  const foldedOf = (map: Parameters<typeof combinedTokens>[0]) =>
    combinedTokens(map, settings).flatMap(token => (token._isFold ? [token._tokenId] : []))
  // Both maps hold the same 15 tokens, with a threshold of about 13. With `poor` first, a small
  // token has index 0 and folding applies; `chosen` is spared by the settings. With `rich` first,
  // the first small one has index 13, past the limit of 15 - 4 = 11, so nothing folds.
  expect([foldedOf({poor, rich}), foldedOf({rich, poor})]).toEqual([['dust'], []])
})

it('sums projects without their debts', () => {
  const holding = (value: number) => ({portfolios: buildProjectList([protocolOf('bank', value)], settingsOf())})
  // The -3 counts as 0, so the sum is 12 and not 9, yet its address still appears in
  // `fromAddress`.
  const projects = combinedProtocols({a: holding(5), b: holding(-3), c: holding(7)}, settingsOf())
  expect(getAllDefiCount(projects)).toBe('$12.00')
  expect(projects).toMatchObject([{totalUsdValue: 12, _netWorth: '$12.00', _isFold: false, fromAddress: {length: 3}}])
})

it('folds the small projects of a long list, unless the person chose otherwise', () => {
  const settings = settingsOf({foldDefis: ['bank'], unFoldDefis: ['shop']})
  const records = [
    ...Array.from({length: 13}, (_, index) => protocolOf(`large${index}`, 1000)),
    ...['bank', 'shop', 'dust', 'crumb', 'speck'].map(id => protocolOf(id, id === 'bank' ? 5000 : 1)),
  ]
  // The 18 projects are worth 18004, so the threshold is 18.004, and the first small one has index
  // 14, just within 18 - 4. `bank` is folded by choice although it is the largest, and `shop`
  // stays open although it is small.
  const projects = combinedProtocols({a: {portfolios: buildProjectList(records, settings)}}, settings)
  expect(projects.filter(project => project._isFold).map(({id}) => id)).toEqual(['bank', 'dust', 'crumb', 'speck'])
})

it('sums the copies of an NFT', () => {
  const a = {nfts: tagNfts([nftOf('single'), nftOf('item', {amount: 2})], settingsOf())}
  const b = {nfts: tagNfts([nftOf('item', {amount: 3})], settingsOf())}
  // The sum decides the order: 2 + 3 copies put `item` before `single`.
  expect(combinedNFTs({a, b}).map(({id, amount}) => `${id} ${amount}`)).toEqual(['item 5', 'single 1'])
})
