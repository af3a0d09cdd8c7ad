/*
 * Shows a token's transactions page by page, with states for loading, failure and emptiness.
 * `useTokenHistory` owns the entries and the flags, and this component only maps them to parts of
 * the list. While there are no entries, the list body shows the state. Once there are some, the
 * footer does, so a failure is told in one place at a time.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactElement} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, StyleSheet} from 'react-native'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {type HistoryEntry, historyEntryKey, useTokenHistory} from '@/core/history/useTokenHistory'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {TOKEN_DETAIL_HISTORY_SIZES as SIZES} from './detail/sizes'
import {SkeletonHistoryListOfTokenDetail} from './detail/skeletons'
import {HistoryItem} from './HistoryItem'
import {NotFoundHolder} from './NotFoundHolder'

interface TokenHistoryListProps {
  address: string | undefined
  token: DisplayedToken
  /** Scrolls with the list. */
  header?: ReactElement | null
  /** The person has asked for fresh data. */
  onReload?: () => void
}

/** The transactions of an address in one token, inside a sheet. */
export function TokenHistoryList({address, token, header, onReload}: TokenHistoryListProps) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const history = useTokenHistory(address, token)

  // The owner is told at once, without waiting for the history to arrive. Both a pull on the list
  // and the retry of an empty list come here.
  function reload() {
    void history.reload()
    onReload?.()
  }

  // Used only while there are no entries. Loading and failure are checked first, since otherwise
  // an unfinished or failed load would claim that there are no transactions.
  function emptyList() {
    if (history.isLoading) return <SkeletonHistoryListOfTokenDetail />
    if (history.isError) return <LoadFailure onRetry={reload} style={styles.failure} />
    return <NotFoundHolder text={t('page.dashboard.tokenDetail.noTransactions')} iconSize={52} colorVariant="foot" />
  }

  function footer() {
    if (history.isLoadingMore) {
      return <ActivityIndicator aria-label={t('global.loading')} color={colors['neutral-body']} style={styles.more} />
    }
    // Without entries `emptyList` already shows the failure, so the footer stays out. This retry
    // asks for more entries and does not start over as `reload` does.
    return history.isError && history.entries.length > 0 ? <LoadFailure onRetry={history.loadMore} /> : null
  }

  // `emptyList()` and `footer()` are called here and passed as elements. Passed as functions, they
  // would be new component types on each render and their content would be mounted again.
  return (
    <BottomSheetFlatList<HistoryEntry>
      data={history.entries}
      keyExtractor={historyEntryKey}
      renderItem={({item}: {item: HistoryEntry}) => <HistoryItem data={item} />}
      ListHeaderComponent={header}
      ListEmptyComponent={emptyList()}
      ListFooterComponent={footer()}
      // After a failure the list grows by its message, which would count as reaching the end again.
      onEndReached={history.isError ? undefined : history.loadMore}
      onEndReachedThreshold={0.3}
      refreshing={false}
      onRefresh={reload}
      contentContainerStyle={styles.list}
    />
  )
}

/**
 * `flexGrow` on the content makes it at least as tall as the list, which gives the failure and the
 * empty state room to centre in.
 */
const styles = StyleSheet.create({
  list: {flexGrow: 1, paddingHorizontal: SIZES.horizontalPadding, paddingBottom: 15},
  failure: {flexGrow: 1, justifyContent: 'center'},
  more: {height: 56},
})
