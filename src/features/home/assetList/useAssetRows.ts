import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {ALL_KINDS, type AssetKind} from '@/core/portfolio/assetKinds'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {getAllDefiCount, getTotalFoldToken} from '@/core/portfolio/display/foldTotals'
import {collectionNftList} from '@/core/portfolio/nfts/collectionNftList'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import {ALL_FOLDED} from '@/core/portfolio/rows/AssetRow'
import {buildAssetRows, filterByChain} from '@/core/portfolio/rows/buildAssetRows'
import {SECTIONS, type Section} from './sections'

/** What a list shows: the assets of one address, or those of several together. */
interface AssetSource {
  tokens: readonly TaggedToken[]
  portfolios: readonly ProjectFields[]
  /** Without them the list has no NFT section. */
  nfts?: readonly TaggedNft[]
  statuses: Record<AssetKind, ListStatus>
  chain?: ChainServerId
}

export type FoldedGroups = ReturnType<typeof useAssetRows>['groups']

/** The rows of a list, and its folded groups, which are all closed at first. */
export function useAssetRows({tokens, portfolios, nfts, statuses, chain}: AssetSource) {
  const {t} = useTranslation()
  const [folds, setFolds] = useState(ALL_FOLDED)
  const totals: Record<Section, string> = {
    token: getTotalFoldToken(foldedOn(chain, tokens)),
    defi: getAllDefiCount(foldedOn(chain, portfolios)),
    nft: String(collectionNftList(foldedOn(chain, nfts ?? [])).length),
  }

  function toggle(section: Section) {
    const {flag} = SECTIONS[section]
    // The worthless tokens stand inside the folded ones, and close with them.
    setFolds(before => ({...before, [flag]: !before[flag], foldScam: before.foldScam || section === 'token'}))
  }

  return {
    rows: buildAssetRows({tokens, portfolios, nfts, statuses, folds, chain, t}),
    /** A load failed, and the list shows what was known before. */
    isOutdated: ALL_KINDS.some(kind => statuses[kind] === 'error' && {tokens, portfolios, nfts}[kind]?.length),
    groups: {
      folds,
      totals,
      toggle,
      openWorthless: () => setFolds(before => ({...before, foldScam: false})),
      closeAll: () => setFolds(ALL_FOLDED),
    },
  }
}

function foldedOn<Asset extends {chain?: ChainServerId; _isFold?: boolean}>(
  chain: ChainServerId | undefined,
  assets: readonly Asset[],
): Asset[] {
  return filterByChain(assets, chain).filter(asset => asset._isFold)
}
