/*
 * Turns tokens, DeFi projects and NFTs into one flat list of typed rows. If all the given lists
 * are blank for the same reason, one notice replaces everything. Otherwise each section is
 * filtered by chain and becomes either asset rows or placeholders picked by its status. Asset rows
 * show the unfolded assets first, then a toggle, and the folded assets only while their group is
 * open. Nothing is kept between calls: the fold flags come in with the list, and a change of fold
 * means building the rows again.
 */
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {chunk, partition} from '@/core/foundation/lists'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {ALL_KINDS, type AssetKind} from '../assetKinds'
import type {ProjectFields} from '../defi/DisplayedProject'
import {collectionNftList} from '../nfts/collectionNftList'
import type {TaggedNft} from '../nfts/tagNfts'
import {isScamHidenToken} from '../tokens/lowValueTokens'
import type {AssetRow, FoldFlags} from './AssetRow'

type SectionText = `page.singleHome.sectionHeader.${'NoData' | 'Token' | 'Defi' | 'Nft'}`
type Translate = (key: SectionText, values?: {name: string}) => string

interface AssetList<Token, Project> {
  /** In display order. */
  tokens: readonly Token[]
  portfolios: readonly Project[]
  /** Without them the list has no NFT section. */
  nfts?: readonly TaggedNft[]
  /**
   * Read only where a section has nothing to show, so assets that are already there stay visible
   * during a reload or after a failure.
   */
  statuses: Record<AssetKind, ListStatus>
  folds: FoldFlags
  /** Shows only what is held on this chain. */
  chain?: ChainServerId
  t: Translate
}

/** What a section shows while it has no assets. */
const PLACEHOLDERS = {
  tokens: {skeleton: 'loading-skeleton', count: 5, failed: 'failed-token', empty: 'empty-assets', name: 'Token'},
  portfolios: {skeleton: 'loading-defi-skeleton', count: 2, failed: 'failed-defi', empty: 'empty-defi', name: 'Defi'},
  nfts: {skeleton: 'loading-skeleton', count: 5, failed: 'failed-nft', empty: 'empty-nft', name: 'Nft'},
} as const

/** The rows of the list of one address, or of several: tokens, then DeFi projects, then NFTs. */
export function buildAssetRows<Token extends TaggedToken, Project extends ProjectFields>(
  list: AssetList<Token, Project>,
): AssetRow<Token, Project>[] {
  const {statuses, folds, chain, t} = list
  // Looks at the lists before the chain filter, so a chain without holdings still gets its
  // separate sections. A missing NFT list counts as blank, whatever its status.
  const isAllBlank = (status: ListStatus) =>
    ALL_KINDS.every(kind => !list[kind] || (!list[kind].length && statuses[kind] === status))
  if (isAllBlank('success')) return [{type: 'empty-token'}]
  // One notice says it for all sections.
  if (isAllBlank('error')) return [{type: 'failed-token'}]

  const section = <Asset extends {chain?: ChainServerId}>(
    kind: AssetKind,
    assets: readonly Asset[],
    rowsOf: (assets: Asset[], folds: FoldFlags) => AssetRow<Token, Project>[],
  ) => {
    const shown = filterByChain(assets, chain)
    return shown.length ? rowsOf(shown, folds) : placeholderRows(kind, statuses[kind], t)
  }
  return [
    ...section('tokens', list.tokens, tokenRows),
    {type: 'defi_header'},
    ...section('portfolios', list.portfolios, defiRows),
    ...(list.nfts ? [{type: 'nft_header'} as const, ...section('nfts', list.nfts, nftRows)] : []),
  ]
}

/** What belongs to no chain always stays. */
export function filterByChain<Asset extends {chain?: ChainServerId}>(assets: readonly Asset[], chain?: ChainServerId) {
  return assets.filter(asset => !chain || !asset.chain || asset.chain === chain)
}

function tokenRows<Token extends TaggedToken>(tokens: Token[], folds: FoldFlags): AssetRow<Token, never>[] {
  const [hidden, unfolded] = partition(tokens, token => token._isFold)
  // Taken from the hidden tokens alone, so a worthless token that is not folded keeps its normal
  // row.
  const [worthless, folded] = partition(hidden, isScamHidenToken)
  const ordered = countedFirst(folded, token => token._realUsdValue)
  const foldedRows = [...rows('fold_token', ordered), ...worthlessRows(worthless, folds.foldScam)]
  // The worthless rows are members of the folded group, so foldHideList hides them whatever
  // foldScam says. They also suffice to make the toggle appear.
  return [...rows('unfold_token', unfolded), ...foldedGroup('toggle_token_fold', foldedRows, folds.foldHideList)]
}

function worthlessRows<Token extends TaggedToken>(tokens: Token[], isClosed: boolean): AssetRow<Token, never>[] {
  // The check for an empty list prevents a summary row with a total of 0.
  if (!isClosed || !tokens.length) return rows('fold_token', tokens)
  return [{type: 'scam_token', data: {total: tokens.length, logoUrls: tokens.slice(0, 3).map(token => token.logo_url)}}]
}

function defiRows<Project extends ProjectFields>(projects: Project[], folds: FoldFlags): AssetRow<never, Project>[] {
  const [folded, unfolded] = partition(projects, project => project._isFold)
  const ordered = countedFirst(folded, project => project.netWorth)
  // Pairs are made separately on each side of the toggle, and after sorting, so a row never mixes
  // folded and unfolded projects. Three unfolded ones give [a, b] and [c].
  return [
    ...rows('unfold_defi', chunk(unfolded, 2)),
    ...foldedGroup('toggle_defi_fold', rows('fold_defi', chunk(ordered, 2)), folds.foldDefi),
  ]
}

function nftRows(nfts: TaggedNft[], folds: FoldFlags): AssetRow<never, never>[] {
  // Split before the grouping into collections, so a collection with both folded and unfolded NFTs
  // appears on both sides, each time with only the NFTs of that side.
  const [folded, unfolded] = partition(nfts, nft => nft._isFold)
  return [
    ...rows('unfold_nft', collectionNftList(unfolded)),
    ...foldedGroup('toggle_nft_fold', rows('fold_nft', collectionNftList(folded)), folds.foldNft),
  ]
}

function placeholderRows(kind: AssetKind, status: ListStatus, t: Translate): AssetRow<never, never>[] {
  const {skeleton, count, failed, empty, name} = PLACEHOLDERS[kind]
  // Several identical rows fill the space while loading: five for tokens or NFTs, two for
  // projects. They carry no data to tell them apart.
  if (status === 'pending') return Array.from({length: count}, () => ({type: skeleton}))
  if (status === 'error') return [{type: failed}]
  const data = t('page.singleHome.sectionHeader.NoData', {name: t(`page.singleHome.sectionHeader.${name}`)})
  return [{type: empty, data}]
}

/**
 * The type parameter keeps the literal row type, which the union AssetRow needs to accept the
 * result.
 */
function rows<Type extends string, Data>(type: Type, list: Data[]) {
  return list.map(data => ({type, data}))
}

function foldedGroup<Toggle extends string, Row>(type: Toggle, members: Row[], isClosed: boolean) {
  // Without members there is no toggle either, so nobody can open an empty group.
  return members.length ? [{type}, ...(isClosed ? [] : members)] : []
}

/** What adds to the balance, then the rest. */
function countedFirst<Asset extends {_isExcludeBalance?: boolean}>(assets: Asset[], sizeOf: (asset: Asset) => number) {
  // Both halves are joined again, so nothing is lost. Net worths of -4 and 1 come out as 1, -4; a
  // value of exactly 0 also goes to the second half.
  return partition(assets, asset => !asset._isExcludeBalance && sizeOf(asset) > 0).flat()
}
