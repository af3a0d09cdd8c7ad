import type {ViewToken} from '@shopify/flash-list'
import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import type {Account} from '@/core/accounts/Account'
import type {AssetRow} from '@/core/portfolio/rows/AssetRow'
import {useAssetMenus} from '@/features/tokens/useAssetMenus'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {ASSETS_SEPARATOR_HEIGHT} from '@/ui/layout/layouts'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AssetListRow} from './AssetListRow'
import type {ListScrolling} from './ListScrolling'
import type {FoldedGroups} from './useAssetRows'

const AnimatedList = Animated.createAnimatedComponent(RowList<AssetRow>)

interface AssetListProps extends ListScrolling {
  rows: readonly AssetRow[]
  groups: FoldedGroups
  /** Whose assets they are. Absent for those of several addresses together. */
  account?: Account
  /** Scrolls with the rows, above them. */
  header?: ReactElement
  showsIndicator?: boolean
  /** Runs on a pull, and when the person tries a failed load again. */
  onRefresh: () => unknown
  /** Hears the kind of the row that is at the top, below a pinned header. */
  onTopRow?: (type: AssetRow['type']) => void
}

const BOTTOM_ROOM = 48
const AT_ONCE = {minimumViewTime: 0, itemVisiblePercentThreshold: 0}

/** Tokens, DeFi projects and NFTs, of one address or of several. */
export function AssetList(props: AssetListProps) {
  const {ref, rows, groups, account, header, topPadding = 0, showsIndicator = false, onRefresh, onTopRow} = props
  const menus = useAssetMenus()
  const {safeOffBottom} = useSafeSizes()

  function reportTopRow({viewableItems: [first, second]}: {viewableItems: ViewToken<AssetRow>[]}) {
    // Once the list has scrolled, its first row in view lies behind the header.
    const top = first?.index === 0 ? first : (second ?? first)
    if (top) onTopRow?.(top.item.type)
  }

  return (
    <AnimatedList
      ref={ref}
      testID="asset-list"
      data={rows}
      keyExtractor={keyOf}
      getItemType={classOf}
      renderItem={({item}) => (
        <View testID="asset-row" style={styles.row}>
          <AssetListRow row={item} account={account} groups={groups} menus={menus} onRetry={onRefresh} />
        </View>
      )}
      ListHeaderComponent={header}
      contentContainerStyle={{
        minHeight: props.minContentHeight,
        paddingTop: topPadding,
        paddingBottom: BOTTOM_ROOM + safeOffBottom,
      }}
      refreshControl={<PullToRefresh onRefresh={onRefresh} offset={topPadding} />}
      onScroll={props.onScroll}
      scrollEventThrottle={16}
      maintainVisibleContentPosition={NO_ANCHOR}
      viewabilityConfig={AT_ONCE}
      onViewableItemsChanged={onTopRow && reportTopRow}
      showsVerticalScrollIndicator={showsIndicator}
    />
  )
}

function keyOf(row: AssetRow, index: number): string {
  switch (row.type) {
    case 'unfold_token':
    case 'fold_token':
      return `token ${row.data.id}`
    case 'unfold_defi':
    case 'fold_defi':
      return `defi ${row.data[0]?.id}`
    case 'unfold_nft':
    case 'fold_nft':
      return `${row.type} ${row.data.chain} ${row.data.id}`
    case 'loading-skeleton':
    case 'loading-defi-skeleton':
      return `${row.type} ${index}`
    default:
      return row.type
  }
}

/** A row is used again only for one that looks alike. */
function classOf({type}: AssetRow): string {
  return type.startsWith('unfold_') ? type.slice('un'.length) : type
}

const styles = StyleSheet.create({
  row: {paddingHorizontal: 16, paddingBottom: ASSETS_SEPARATOR_HEIGHT},
})
