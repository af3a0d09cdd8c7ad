/*
 * Maps one entry of the asset list to the component that draws it, choosing by `row.type`, which
 * also tells TypeScript the shape of `row.data`. Nothing here checks whether a group is open: each
 * row handed in is drawn, so folding has to be settled in the list of rows. Presses leave by three
 * ways: assets open through the `open…` functions with the account, toggles act on `groups`, and a
 * failed section calls `onRetry`.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {nftsOf} from '@/core/portfolio/nfts/collectionNftList'
import type {AssetRow} from '@/core/portfolio/rows/AssetRow'
import {DefiItemLoader, ItemLoader} from '@/features/tokens/assetLoaders'
import {DefiRow} from '@/features/tokens/DefiRow'
import {EmptyAssets} from '@/features/tokens/EmptyAssets'
import {NftRow} from '@/features/tokens/NftRow'
import {ScamTokenHeader} from '@/features/tokens/ScamTokenHeader'
import {TokenRow} from '@/features/tokens/TokenRow'
import type {AssetMenus} from '@/features/tokens/useAssetMenus'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {ASSETS_SECTION_HEADER, DEFI_CARD_WIDTH} from '@/ui/layout/layouts'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {EmptyTokenRow} from './EmptyTokenRow'
import {FoldToggle} from './FoldToggle'
import {NetWorkError} from './NetWorkError'
import {openNft, openProject, openToken} from './openAsset'
import {SECTIONS, type Section, sectionOf} from './sections'
import type {FoldedGroups} from './useAssetRows'
import {useFundingActions} from './useFundingActions'

interface AssetListRowProps {
  row: AssetRow
  account?: Account
  groups: FoldedGroups
  menus: AssetMenus
  onRetry: () => unknown
}

/**
 * Shared by token and NFT rows, so that their logos line up in one column.
 */
const LOGO_SIZES = {logoSize: 46, chainLogoSize: 18}

/** Draws a row of any kind. */
export function AssetListRow({row, account, groups, menus, onRetry}: AssetListRowProps) {
  // There is no default case: a kind of row added to `AssetRow` without a case here returns
  // undefined and leaves its place blank.
  switch (row.type) {
    case 'unfold_token':
    // Folded and unfolded rows must look alike, because `classOf` in `AssetList` puts them in one
    // class for reuse: `unfold_token` loses its `un` and becomes `fold_token`.
    case 'fold_token':
      return (
        <TokenRow
          {...LOGO_SIZES}
          data={row.data}
          menuActions={menus.ofToken(row.data)}
          onTokenPress={token => openToken(token, account)}
        />
      )
    case 'unfold_defi':
    case 'fold_defi':
      // One row carries an array of projects, which are drawn side by side.
      return <ProjectPair projects={row.data} account={account} menus={menus} />
    case 'unfold_nft':
    case 'fold_nft':
      return (
        <NftRow
          {...LOGO_SIZES}
          item={row.data}
          menuActions={menus.ofNfts(nftsOf(row.data))}
          onPress={() => openNft(row.data, account)}
        />
      )
    case 'scam_token':
      // Unlike the toggles below, this one calls `openWorthless` and doesn't go through `toggle`.
      return <ScamTokenHeader {...row.data} onPress={groups.openWorthless} />
    case 'toggle_token_fold':
    case 'toggle_defi_fold':
    case 'toggle_nft_fold':
      return <FoldToggle section={sectionOf(row.type)} groups={groups} />
    case 'defi_header':
    case 'nft_header':
      return <SectionTitle section={sectionOf(row.type)} />
    case 'loading-skeleton':
      return <ItemLoader />
    case 'loading-defi-skeleton':
      return <DefiItemLoader />
    case 'empty-assets':
    case 'empty-defi':
    case 'empty-nft':
      return <EmptyAssets type={row.type} desc={row.data} />
    case 'empty-token':
      // A component of its own, because `useFundingActions` is a hook and can't be called inside
      // one branch of a switch.
      return <EmptyWallet account={account} />
    case 'failed-token':
    case 'failed-defi':
    case 'failed-nft':
      // `AssetList` passes its `onRefresh` here, so a retry in one failed section runs the same
      // refresh as a pull on the list.
      return <NetWorkError onRefresh={onRetry} />
  }
}

interface ProjectPairProps extends Pick<AssetListRowProps, 'account' | 'menus'> {
  projects: readonly ProjectFields[]
}

/**
 * Each project has its own menu and its own press, though the list counts the pair as a single
 * row.
 */
function ProjectPair({projects, account, menus}: ProjectPairProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.pair}>
      {projects.map(project => (
        <View key={project.id} style={styles.half}>
          <DefiRow
            data={project}
            menuActions={menus.ofProject(project)}
            onPress={() => openProject(project, account)}
          />
        </View>
      ))}
    </View>
  )
}

function SectionTitle({section}: {section: Section}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <Text role="heading" maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.title}>
      {t(SECTIONS[section].name)}
    </Text>
  )
}

function EmptyWallet({account}: {account?: Account}) {
  return <EmptyTokenRow {...useFundingActions(account)} />
}

/**
 * `half` shares the row equally, and its `maxWidth` keeps a project without a neighbour from
 * stretching over the full width. The title has a minimum height, not a fixed one, so enlarged
 * text can still grow.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  pair: {flexDirection: 'row', gap: 12},
  half: {flex: 1, maxWidth: DEFI_CARD_WIDTH},
  title: {
    ...roundedFont(16, '700', 20),
    minHeight: ASSETS_SECTION_HEADER,
    paddingTop: 14,
    paddingLeft: 4,
    color: colors2024['neutral-body'],
  },
}))
