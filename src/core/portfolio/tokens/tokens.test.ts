/*
 * Checks how tokens are tagged, listed, summed up and sorted for display. `makeTagger` is tried on
 * single tokens, while `buildTokenList` runs the whole path: group by chain, sort by value, tag,
 * then drop unknown chains. `sortTokens` is a separate order that also looks at the balances of
 * chains. Many expectations are joined strings, so that a failure shows the whole order or set of
 * tags at once.
 */
import {expect, it} from 'vitest'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {getTotalFoldToken} from '../display/foldTotals'
import {makeTagger} from './tagTokens'
import {sortTokens} from './useSortToken'
import {buildTokenList, ensureAbstractPortfolioToken} from './walletTokens'

/**
 * The same token in the two shapes that the settings use: this one for pins and folds, the next
 * for what the balance includes or excludes.
 */
const chosen = [{chainId: 'eth', tokenId: 'a'}]
const entry = [{chainid: 'eth', id: 'a', type: 'token' as const}]

// Including a token changes its balance mark but not its fold, and unfolding does the reverse. A
// pin clears `_isFold` yet leaves `_isMiniFold`, so a reader needs both marks to find folded dust.
// A token in both fold lists counts as folded, and one on another chain is a different token.
it.each([
  {is_core: true, settings: {}, tags: ''},
  {is_core: false, settings: {}, tags: '_isExcludeBalance _isFold'},
  {is_core: false, settings: {includeDefiAndTokens: entry}, tags: '_isFold'},
  {is_core: false, settings: {unfoldTokens: chosen}, tags: '_isExcludeBalance'},
  {is_core: false, settings: {pinedQueue: chosen}, tags: '_isPined _isExcludeBalance'},
  {is_core: true, settings: {excludeDefiAndTokens: entry}, tags: '_isExcludeBalance _isFold _isMiniFold'},
  {
    is_core: true,
    settings: {excludeDefiAndTokens: entry, pinedQueue: chosen},
    tags: '_isPined _isExcludeBalance _isMiniFold',
  },
  {is_core: true, settings: {foldTokens: chosen, unfoldTokens: chosen}, tags: '_isFold _isManualFold'},
  {is_core: true, settings: {foldTokens: [{chainId: 'bsc', tokenId: 'a'}]}, tags: ''},
])('a token with is_core $is_core and $settings is tagged "$tags"', ({is_core, settings, tags}) => {
  const tagged = Object.entries(makeTagger(settings)(new DisplayedToken(tokenOf('a', {is_core}))))
  // `_pinIndex` is left out by its prefix, and the names come in the order in which the tagger
  // returns them.
  expect(tagged.flatMap(([name, value]) => (name.startsWith('_is') && value ? [name] : [])).join(' ')).toBe(tags)
})

it('lists the tokens of known chains by value, and folds the dust that the person did not choose', () => {
  // These keep the default amount of `tokenOf`, far below the 1000 to 1010 of the large ones,
  // which also make the list long enough to fold.
  const dust = ['pinned', 'unfolded', 'dust1', 'dust2'].map(id => tokenOf(id, {chain: 'bsc'}))
  const large = Array.from({length: 11}, (_, index) => tokenOf(`large${index}`, {amount: 1000 + index}))
  const list = buildTokenList([...dust, tokenOf('lost', {chain: 'nowhere', is_core: false}), ...large], {
    pinedQueue: [...chosen, {chainId: 'bsc', tokenId: 'pinned'}],
    unfoldTokens: [{chainId: 'bsc', tokenId: 'unfolded'}],
  })
  // Of 4 + 1 + 11 = 16 tokens, the one on an unknown chain is dropped.
  expect(list).toHaveLength(15)
  expect(list[0]?._tokenId).toBe('large10')
  expect(list.filter(token => token._isFold && token._isMiniFold).map(token => token._tokenId)).toEqual([
    'dust1',
    'dust2',
  ])
  // The first pin is for a token that is not in the list. It still takes index 0, so this one has
  // 1.
  expect(list.find(token => token._isPined)).toMatchObject({_tokenId: 'pinned', _pinIndex: 1})
})

it('sums up small tokens without those that are excluded', () => {
  // `c` is not core and no setting includes it, so only 0.1 + 0.2 may count.
  const list = buildTokenList(
    [tokenOf('a', {amount: 0.1}), tokenOf('b', {amount: 0.2}), tokenOf('c', {is_core: false})],
    {},
  )
  expect(getTotalFoldToken(list)).toBe('$0.30')
})

it('keeps the id of a token that was tagged before', () => {
  const token = new DisplayedToken(tokenOf('a'))
  // The spread makes a plain object, which is no `DisplayedToken` any more and has to be built
  // again. Passing its `id` on as it is would append the chain twice.
  const tagged = {...token, ...makeTagger({})(token)}
  expect(ensureAbstractPortfolioToken(tagged)).toMatchObject({_tokenId: 'a', id: 'aeth'})
})

it('orders what counts, what is excluded, what has no price, and what is not held', () => {
  const chainOf = (id: string, usd_value: number, born_at: number) => ({
    id,
    usd_value,
    born_at,
    community_id: 1,
    name: id,
    logo_url: '',
  })
  // The input is nearly the reverse of the result, so each group has to be moved. `doubtful` has
  // the larger amount but no credit score, which counts as 0, and so comes after `credible` with
  // 5.
  const tokens = [
    ...['unknown', 'old', 'new', 'rich'].map(chain => tokenOf(chain, {chain, amount: 0})),
    tokenOf('unpriced', {price: 0}),
    {...tokenOf('doubtful', {amount: 900}), _isExcludeBalance: true},
    {...tokenOf('credible', {amount: 100, credit_score: 5}), _isExcludeBalance: true},
    tokenOf('small'),
    tokenOf('large', {amount: 2}),
  ]
  // `rich` leads with a value of 9. `new` and `old` are both worth 0, so the later `born_at` wins,
  // and `unknown` has no record and gets the last rank, 3.
  const sorted = sortTokens(tokens, [chainOf('old', 0, 1), chainOf('new', 0, 2), chainOf('rich', 9, 0)])
  expect(sorted.map(({id}) => id).join(' ')).toBe('large small credible doubtful unpriced rich new old unknown')
})
