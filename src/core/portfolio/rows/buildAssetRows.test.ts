/*
 * Checks which rows buildAssetRows returns and in what order. The sample holdings first pass
 * through the real list builders with one shared settings object, so their fold and balance marks
 * are not written by hand. Tests spread these holdings and override only the folds, chain, tokens
 * or statuses they are about. Rows are then reduced to short strings by textOf, so that an
 * expected list reads like the screen.
 */
import {expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {t} from '@/i18n'
import {buildProjectList} from '../defi/tagProfiles'
import {tagNfts} from '../nfts/tagNfts'
import {nftOf, protocolOf, settingsOf} from '../testing/testAssets'
import {buildTokenList} from '../tokens/walletTokens'
import {ALL_FOLDED, type AssetRow, type FoldFlags} from './AssetRow'
import {buildAssetRows} from './buildAssetRows'

const LOADED = {tokens: 'success', portfolios: 'success', nfts: 'success'} as const
const NOTHING = {tokens: [], portfolios: [], nfts: [], statuses: LOADED, folds: ALL_FOLDED, t}

const settings = settingsOf({foldTokens: [{chainId: 'eth', tokenId: 'put away'}], foldDefis: ['debt', 'small']})
const art = {collection_id: 'eth:art', collection: {id: 'art', chain: 'eth', name: 'Art'}}
/**
 * One more than the three logos that a summary row takes, so its total and its logo list differ: 4
 * against s1,s2,s3.
 */
const scams = ['s1', 's2', 's3', 's4'].map(id => tokenOf(id, {is_core: false, price: 0, logo_url: id}))
const HOLDINGS = {
  ...NOTHING,
  tokens: buildTokenList(
    [tokenOf('coin'), tokenOf('odd', {is_core: false, amount: 9}), tokenOf('put away'), ...scams],
    settings,
  ),
  portfolios: buildProjectList(
    [protocolOf('a', 9), protocolOf('b', 8), protocolOf('c', 7, 'bsc'), protocolOf('debt', -4), protocolOf('small', 1)],
    settings,
  ),
  nfts: tagNfts(
    [
      nftOf('1', art),
      {...nftOf('alone'), collection_id: 'eth:lost', collection: {}},
      nftOf('2', art),
      nftOf('spam', {is_core: false}),
    ],
    settings,
  ),
}

function textOf(row: AssetRow): string {
  if (!('data' in row)) return row.type
  const {data} = row
  // Placeholder rows for empty sections carry their translated text as data, so that text stands
  // for the row.
  if (typeof data === 'string') return data
  if (Array.isArray(data)) return `${row.type} ${data.map(({id}) => id)}`
  if ('total' in data) return `${row.type} ${data.total} ${data.logoUrls}`
  return `${row.type} ${data.name}${'nft_list' in data ? ` (${data.nft_list.length})` : ''}`
}

it('shows only the heads of closed groups', () => {
  expect(buildAssetRows(HOLDINGS).map(textOf)).toEqual([
    ...['unfold_token coin', 'toggle_token_fold'],
    ...['defi_header', 'unfold_defi a,b', 'unfold_defi c', 'toggle_defi_fold'],
    ...['nft_header', 'unfold_nft Art (2)', 'unfold_nft alone', 'toggle_nft_fold'],
  ])
})

it('opens groups with what counts first, and loses no folded debt', () => {
  const folds = {foldHideList: false, foldScam: true, foldDefi: false, foldNft: false}
  const opened = buildAssetRows({...HOLDINGS, folds}).filter(({type}) => /^(fold|scam)/.test(type))
  // The amount of 9 does not bring 'odd' to the front, because assets left out of the balance
  // follow the counted ones. Likewise 'small' with a net worth of 1 precedes 'debt' with -4, and
  // both share one row of two.
  expect(opened.map(textOf)).toEqual([
    ...['fold_token put away', 'fold_token odd', 'scam_token 4 s1,s2,s3'],
    ...['fold_defi small,debt', 'fold_nft spam'],
  ])
  // With the inner fold open too, the summary gives way to its four tokens: 'put away', 'odd' and
  // s1 to s4 make six.
  const all = buildAssetRows({...HOLDINGS, folds: {...folds, foldScam: false}})
  expect(all.filter(({type}) => type === 'fold_token')).toHaveLength(6)
})

it('leads to worthless tokens also where nothing else is folded', () => {
  const list = {...HOLDINGS, tokens: buildTokenList([tokenOf('coin'), ...scams], settings)}
  const tokenRows = (folds: Partial<FoldFlags>) =>
    buildAssetRows({...list, folds: {...ALL_FOLDED, ...folds}})
      .map(textOf)
      .filter(text => /token/.test(text))
  // The summary of worthless tokens counts as a member of the folded group, so the toggle appears
  // even though that is the only row behind it.
  expect(tokenRows({})).toEqual(['unfold_token coin', 'toggle_token_fold'])
  expect(tokenRows({foldHideList: false}).at(-1)).toBe('scam_token 4 s1,s2,s3')
})

it('filters by chain', () => {
  const rows = buildAssetRows({...HOLDINGS, chain: 'bsc'}).map(textOf)
  // Only project c is on bsc. The emptied sections show their own notices, not the single one for
  // a blank list.
  expect(rows).toEqual(['No Tokens yet', 'defi_header', 'unfold_defi c', 'nft_header', 'No NFTs yet'])
})

it('tells loading, failed and empty apart', () => {
  expect(buildAssetRows(NOTHING).map(textOf)).toEqual(['empty-token'])
  const allFailed = {tokens: 'error', portfolios: 'error', nfts: 'error'} as const
  expect(buildAssetRows({...NOTHING, statuses: allFailed}).map(textOf)).toEqual(['failed-token'])
  // Mixed statuses rule out the single notice, so each section speaks for itself. Leaving out the
  // NFTs removes their header as well.
  const statuses = {tokens: 'error', portfolios: 'pending', nfts: 'pending'} as const
  expect(buildAssetRows({...NOTHING, statuses, nfts: undefined}).map(textOf)).toEqual([
    ...['failed-token', 'defi_header', 'loading-defi-skeleton', 'loading-defi-skeleton'],
  ])
})
