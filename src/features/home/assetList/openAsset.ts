/*
 * Leads from an asset to its detail screen. The asset goes into the params together with what
 * `ownedBy` adds, so the account decides whether the screen is about one address or all. A
 * collection takes a detour through a bottom sheet, whose press handler ends in the same
 * navigation as a single NFT.
 */
import type {Account} from '@/core/accounts/Account'
import {isTabsSwiping} from '@/core/foundation/navigation/isTabsSwiping'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {isNftGroup, type NftGroup} from '@/core/portfolio/nfts/collectionNftList'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'

// With an account, a detail screen shows what that account holds. Without one it shows what all addresses hold.

export function openToken(token: TaggedToken, account?: Account) {
  // A touch that is part of a swipe between tabs must not open a screen as well.
  if (isTabsSwiping.value) return
  navigate(RootNames.TokenDetail, {token, ...(account ? ownedBy(account) : {needUseCacheToken: true})})
}

export function openProject(data: ProjectFields, account?: Account) {
  if (isTabsSwiping.value) return
  // Spreading `undefined` adds nothing, so without an account the params are just `{data}`.
  navigate(RootNames.DeFiDetail, {data, ...ownedBy(account)})
}

/** Of a collection, the person first chooses one NFT. */
export function openNft(entry: TaggedNft | NftGroup<TaggedNft>, account?: Account) {
  const open = (token: TaggedNft) => navigate(RootNames.NftDetail, {token, ...ownedBy(account)})
  if (!isNftGroup(entry)) return open(entry)

  // The handler below reads `id` only on a press, by which time this call has returned and the
  // constant is set.
  const id: string = createGlobalBottomSheetModal2024({
    name: 'COLLECTION_NFTS',
    data: entry,
    titleText: `${entry.name ?? ''}(${entry.nft_list.length})`,
    bottomSheetModalProps: {enablePanDownToClose: true},
    onPressItem(nft) {
      open(nft)
      removeGlobalBottomSheetModal2024(id)
    },
  })
}

function ownedBy(account?: Account) {
  return account && {account, isSingleAddress: true}
}
