import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {FlatList, type FlatListProps, StyleSheet, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {AccountPannelSectionTitle, type GroupedAccounts} from '@/core/accounts/list/groupAccounts'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Skeleton} from '@/ui/components/Skeleton'
import {AddressItemSizes} from './AccountCard'
import {GroupTitle} from './list/GroupTitle'
import {useEndInView} from './list/useEndInView'
import {type AccountGroup, type GroupRow, useGroupRows} from './list/useGroupRows'

export type {AccountGroup}

type ScrollEvent = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd'

interface AccountListProps<Item extends Account>
  extends Pick<FlatListProps<unknown>, ScrollEvent | 'style' | 'contentContainerStyle'> {
  groups: readonly AccountGroup<Item>[]
  renderRow: (account: Item, group: AccountGroup<Item>) => ReactNode
  /** The list scrolls inside a bottom sheet, and can give that its height. */
  inSheet?: boolean
  header?: ReactNode
  footer?: ReactNode
  /** Shown once the accounts have loaded and no group has any. */
  empty?: ReactNode
  /** Scrolls to the end whenever it turns true. */
  showsEnd?: boolean
  /** A press on a title scrolls to the end, so that the rows it opened come into view. */
  showsEndAfterFolding?: boolean
}

/** Some of the wallet's accounts, in groups. It says so itself while they load, and when they could not be read. */
export function AccountList<Item extends Account>(props: AccountListProps<Item>) {
  const {groups, renderRow, inSheet, header, footer, empty, contentContainerStyle, ...rest} = props
  const {showsEnd = false, showsEndAfterFolding, ...scrolling} = rest
  const {t} = useTranslation()
  const {status, fetchAccounts} = useAccounts({disableAutoFetch: true})
  const {rows, setFolded} = useGroupRows(groups)
  const {attach, onContentSizeChange, setFollowing} = useEndInView(showsEnd)

  function drawRow({item: row}: {item: GroupRow<Item>}) {
    if (row.kind === 'account') return <View style={styles.row}>{renderRow(row.account, row.group)}</View>
    function changeFold(isFolded: boolean) {
      setFolded(row.group.key, isFolded)
      setFollowing(Boolean(showsEndAfterFolding))
    }
    return <GroupTitle group={row.group} isFolded={row.isFolded} onFoldedChange={changeFold} />
  }

  const List = inSheet ? BottomSheetFlatList<GroupRow<Item>> : FlatList<GroupRow<Item>>
  return (
    <List
      {...scrolling}
      ref={attach}
      onContentSizeChange={onContentSizeChange}
      onScrollBeginDrag={event => {
        setFollowing(false)
        scrolling.onScrollBeginDrag?.(event)
      }}
      data={rows}
      renderItem={drawRow}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      ListHeaderComponent={
        <View>
          {header}
          {status === 'error' && <LoadFailure message={t('page.unlock.vault.closedTitle')} onRetry={fetchAccounts} />}
        </View>
      }
      ListEmptyComponent={<View>{{pending: <LoadingRows />, success: empty, error: null}[status]}</View>}
      ListFooterComponent={<View>{footer}</View>}
    />
  )
}

interface PickerAccounts<Item extends Account> extends GroupedAccounts<Item> {
  shouldSafeAddressesExpanded?: boolean
  shouldWatchAddressesExpanded?: boolean
}

/** The groups of a picker: own accounts without a title, then Safe and watched ones, which fold. */
export function usePickerGroups<Item extends Account>(accounts: PickerAccounts<Item>): AccountGroup<Item>[] {
  const {t} = useTranslation()
  return [
    {key: AccountPannelSectionTitle.MyAddresses, accounts: accounts.myAddresses},
    {
      key: AccountPannelSectionTitle.SafeAddresses,
      accounts: accounts.safeAddresses,
      title: t('page.addressDetail.addressListScreen.importSafeAddress'),
      isFoldable: true,
      shouldUnfold: accounts.shouldSafeAddressesExpanded,
    },
    {
      key: AccountPannelSectionTitle.WatchAddresses,
      accounts: accounts.watchAddresses,
      title: t('page.addressDetail.addressListScreen.importWatchAddress'),
      isFoldable: true,
      shouldUnfold: accounts.shouldWatchAddressesExpanded,
    },
  ]
}

function LoadingRows() {
  return [1, 2, 3].map(row => (
    <Skeleton key={row} width="100%" height={AddressItemSizes.itemH} borderRadius={16} style={styles.row} />
  ))
}

const styles = StyleSheet.create({
  content: {paddingHorizontal: 16},
  row: {marginBottom: AddressItemSizes.itemGap},
})
