import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {type ApprovalItem, encodeApprovalKey} from '@/core/revoke/approvals/ApprovalItem'
import {isRiskyContract} from '@/core/revoke/approvals/approvalRisk'
import type {ApprovalsPage, FilterType} from '@/core/revoke/approvals/useApprovalsPage'
import {entriesOf, resetRevokeMaps, selectApprovals} from '@/core/revoke/selection/revokeSelection'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {NextPageFooter, usePsudoPagination} from '../parts/paging'
import {ApprovalCard} from './ApprovalCard'
import {NotMatchedHolder, SkeletonList} from './emptyStates'

const PAGE_SIZES = {contract: 10, assets: 20}

interface ApprovalListProps {
  filterType: FilterType
  page: ApprovalsPage
  /** As it is typed: the page's lists follow it a moment later. */
  searchKw: string
  onClearSearch: () => void
  onOpen: (item: ApprovalItem) => void
}

/** One tab. It loads anew whenever it comes to the front. */
export function ApprovalList({filterType, page, searchKw, onClearSearch, onOpen}: ApprovalListProps) {
  const pager = usePsudoPagination<ApprovalItem>(page.shown[filterType], {pageSize: PAGE_SIZES[filterType], delay: 150})

  function refresh() {
    pager.resetPage()
    resetRevokeMaps(filterType)
    page.loadApprovals()
  }
  const isFocused = useIsFocused()
  const refreshOnFocus = useEffectEvent(refresh)
  useEffect(() => {
    if (isFocused) refreshOnFocus()
  }, [isFocused])

  const hasFailed = !page.isLoading && (page.isError || page.failedChains.length > 0)
  const hasAny = page.all[filterType].length > 0
  const nothing =
    hasFailed && !hasAny ? null : (
      <NotMatchedHolder
        text={hasAny ? 'Not Matched' : 'No approvals'}
        onReviewAll={searchKw ? onClearSearch : undefined}
      />
    )
  const risky = filterType === 'contract' ? pager.fallList.filter(isRiskyContract) : []
  return (
    <>
      {risky.map(item => (
        <TickWhileListed key={`${encodeApprovalKey(item)}/${searchKw}`} item={item} />
      ))}
      <RowList
        data={pager.fallList}
        keyExtractor={encodeApprovalKey}
        renderItem={({item}) => <ApprovalCard item={item} searchKw={searchKw} onOpen={() => onOpen(item)} />}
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
    </>
  )
}

/** A risky contract starts ticked. Its card cannot do that: cards exist only while they are near the screen. */
function TickWhileListed({item}: {item: ApprovalItem}) {
  useEffect(() => {
    selectApprovals('contract', entriesOf(item), true)
    return () => selectApprovals('contract', entriesOf(item), false)
  }, [item])
  return null
}

function Failure({page, onRetry}: {page: ApprovalsPage; onRetry: () => void}) {
  const {t} = useTranslation()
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
