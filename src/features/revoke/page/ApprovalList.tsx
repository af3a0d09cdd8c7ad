/*
 * Shows the approvals of one tab as a paged list of cards, with loading, empty and failed states
 * in the same place. The data come from `page`, the ticks from `revokes`, and the pager hands the
 * matching items to the list in portions. Coming to the front loads the approvals, while pulling
 * down and retrying also start the paging over. Failures stand above the list, so whatever did
 * load stays usable.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {type ApprovalItem, encodeApprovalKey} from '@/core/revoke/approvals/ApprovalItem'
import type {ApprovalsPage, FilterType} from '@/core/revoke/approvals/useApprovalsPage'
import type {RevokeSelection} from '@/core/revoke/selection/revokeSelection'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {NextPageFooter, usePsudoPagination} from '../parts/paging'
import {ApprovalCard} from './ApprovalCard'
import {NotMatchedHolder, SkeletonList} from './emptyStates'

const PAGE_SIZES = {contract: 10, assets: 20}

interface ApprovalListProps {
  filterType: FilterType
  page: ApprovalsPage
  /** What is ticked in this tab. */
  revokes: RevokeSelection
  /** As it is typed: the page's lists follow it a moment later. */
  searchKw: string
  /**
   * Offered as a link in the empty state while there is search text.
   */
  onClearSearch: () => void
  onOpen: (item: ApprovalItem) => void
}

/** One tab. It loads anew whenever it comes to the front. */
export function ApprovalList(props: ApprovalListProps) {
  const {filterType, page, revokes, searchKw, onClearSearch, onOpen} = props
  const {t} = useTranslation()
  const pager = usePsudoPagination<ApprovalItem>(page.shown[filterType], {pageSize: PAGE_SIZES[filterType], delay: 150})

  // The pager goes back to its first page before the new load. Coming to the front skips this
  // step, so the rows already paged in are not given up.
  function refresh() {
    pager.resetPage()
    page.loadApprovals()
  }
  useWhileInFront(page.loadApprovals)

  // Waits for loading to end, so an old failure is not shown during a retry. One failed chain is
  // enough, even if the others did load.
  const hasFailed = !page.isLoading && (page.isError || page.failedChains.length > 0)
  // Looks at `all`, not at `shown`: with 12 items and no match the text is about the search, with
  // 0 items it says there are none. If the load failed and nothing is there, `nothing` is null,
  // because the failure above already explains the empty list.
  const hasAny = page.all[filterType].length > 0
  const nothing =
    hasFailed && !hasAny ? null : (
      <NotMatchedHolder
        text={t(hasAny ? 'page.approvals.notMatched' : 'page.approvals.none')}
        onReviewAll={searchKw ? onClearSearch : undefined}
      />
    )
  // `extraData` makes the rows follow the ticks, which do not change `data`. The skeleton stands
  // in for an empty list, so a reload with rows present keeps them visible.
  return (
    <RowList
      data={pager.fallList}
      keyExtractor={encodeApprovalKey}
      extraData={revokes.selection}
      renderItem={({item}) => (
        <ApprovalCard item={item} revokes={revokes} searchKw={searchKw} onOpen={() => onOpen(item)} />
      )}
      ItemSeparatorComponent={Gap}
      maintainVisibleContentPosition={NO_ANCHOR}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={styles.content}
      onEndReached={pager.simulateLoadNext}
      onEndReachedThreshold={0.3}
      refreshControl={<PullToRefresh onRefresh={refresh} />}
      ListHeaderComponent={hasFailed ? <Failure page={page} onRetry={refresh} /> : null}
      ListEmptyComponent={page.isLoading ? <SkeletonList /> : nothing}
      ListFooterComponent={<NextPageFooter isFetching={pager.isFetchingNextPage} />}
    />
  )
}

function Failure({page, onRetry}: {page: ApprovalsPage; onRetry: () => void}) {
  const {t} = useTranslation()
  // A chain that cannot be found is listed by its id, so that it is not dropped from the message.
  const chains = page.failedChains.map(id => findChainByServerID(id)?.name ?? id).join(', ')
  return (
    <LoadFailure onRetry={onRetry} message={page.isError ? undefined : t('page.approvals.chainsFailed', {chains})} />
  )
}

function Gap() {
  return <View style={styles.gap} />
}

const styles = StyleSheet.create({
  content: {paddingTop: 20, paddingHorizontal: 16},
  gap: {height: 8},
})
