import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {HistoryDisplayItem} from '@/core/history/list/HistoryDisplayItem'
import {
  type DatedEntry,
  type HistoryListItem,
  isRemoteItem,
  markFirstItems,
  transactionKey,
} from '@/core/history/list/listEntries'
import {useGetCexList} from '@/core/history/useGetCexList'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {DateHeader} from './DateHeader'
import {Empty} from './Empty'
import {HistoryItem} from './HistoryItem'
import {SkeletonCard} from './list/SkeletonCard'
import {TransactionItem} from './TransactionItem'

interface HistoryListProps {
  list: readonly HistoryListItem[]
  historySuccessList?: readonly string[]
  isForMultipleAddress?: boolean
  /** Scrolls with the rows. */
  header?: ReactNode
  /** Placeholders stand in place of the rows. */
  loading?: boolean
  /** An empty list is known to be empty. */
  firstFetchDone?: boolean
  /** The list reaches further back than the cache's 90 days. */
  isNeedFetchFromApi?: boolean
  loadingMore?: boolean
  loadMore?: () => void
  /** Says that rows may be missing, and offers `onRefresh`. */
  hasFailed?: boolean
  onRefresh?: () => unknown
  /** In place of opening the detail of a remote transaction. */
  onPresssItem?: (data: HistoryDisplayItem) => void
}

const OfflineIcon = glyphIcon('wifiOff')
const SKELETONS = [1, 2, 3, 4, 5, 6, 7, 8]

/** Transactions under their dates: those of the remote history and those that this wallet sent. */
export function HistoryList(props: HistoryListProps) {
  const {list, historySuccessList, isForMultipleAddress = true, loading, loadingMore, onRefresh, onPresssItem} = props
  const {bottom} = useSafeAreaInsets()
  const {getCexInfoByAddress} = useGetCexList()
  const entries = markFirstItems(loading ? [] : list)
  const shared = {isForMultipleAddress, getCexInfoByAddress}

  const renderItem = ({item: {data, time, isDateStart}}: {item: DatedEntry<HistoryListItem>}) => (
    <View testID="history-entry" style={styles.row}>
      {isDateStart && <DateHeader time={time} style={!isForMultipleAddress && styles.singleDate} />}
      {isRemoteItem(data) ? (
        <HistoryItem {...shared} data={data} onPress={onPresssItem} />
      ) : (
        <TransactionItem {...shared} data={data} historySuccessList={historySuccessList} />
      )}
    </View>
  )

  return (
    <RowList
      data={entries}
      renderItem={renderItem}
      keyExtractor={({data}) => transactionKey(data)}
      getItemType={({data, isDateStart}) => `${isRemoteItem(data)}/${isDateStart}`}
      maintainVisibleContentPosition={NO_ANCHOR}
      contentContainerStyle={styles.content}
      onEndReached={props.loadMore}
      onEndReachedThreshold={0.8}
      refreshControl={onRefresh && <PullToRefresh onRefresh={onRefresh} />}
      ListHeaderComponent={
        <>
          {props.header}
          {props.hasFailed && onRefresh && entries.length > 0 && <LoadFailure onRetry={onRefresh} />}
        </>
      }
      ListEmptyComponent={<NoRows {...props} />}
      ListFooterComponent={loadingMore ? <SkeletonCard /> : <View style={{height: bottom}} />}
    />
  )
}

function NoRows({loading, hasFailed, onRefresh, firstFetchDone, isNeedFetchFromApi}: HistoryListProps) {
  const {t} = useTranslation()
  if (loading) {
    return (
      <View style={styles.skeletons}>
        {SKELETONS.map(key => (
          <SkeletonCard key={key} />
        ))}
      </View>
    )
  }
  if (hasFailed && onRefresh) {
    return (
      <View style={styles.failure}>
        <EmptyPicture Icon={OfflineIcon} isFailure />
        <LoadFailure onRetry={onRefresh} />
      </View>
    )
  }
  if (!firstFetchDone) return null
  return <Empty title={t(`page.activities.signedTx.empty.${isNeedFetchFromApi ? 'title' : 'titleLastThreeMonths'}`)} />
}

const styles = StyleSheet.create({
  content: {paddingHorizontal: 16},
  row: {paddingBottom: 8},
  singleDate: {marginBottom: 12},
  skeletons: {paddingTop: 10},
  failure: {alignItems: 'center', paddingTop: 200},
})
