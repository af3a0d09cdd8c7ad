/*
 * Lists the tokens of a chain page by page, with pull to refresh, a short-lived banner above the
 * rows and a footer that tells how loading further pages stands. The feed hook holds the rows and
 * the loading state; the list asks it for more near the end. Each scroll offset is handed to the
 * fade object that the parent shares with the profit bar. A refresh first brings that bar back,
 * then waits for the number of new tokens, which feeds the banner.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type FeedOrder, useFeed} from '@/core/copyTrading/feed'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {LoadingRows} from '../parts/placeholders'
import {SkeletonTokenListItem, TokenListItem} from '../row/TokenListItem'
import type {BarFade} from './useBarFade'

/**
 * Counts from the moment the number of new tokens is set, not from the start of the refresh.
 */
const BANNER_MS = 3000

/** The feed of one chain in one order. Give it a new key for another. */
export function TokenFeed({chainId, order, fade}: {chainId: string; order: FeedOrder; fade: BarFade}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const feed = useFeed(chainId, order)
  useFailureToast(feed.error)

  const [newCount, setNewCount] = useState(0)
  // A different count clears the old timer and starts a full one, so an earlier refresh can't cut
  // a later message short. Unmounting clears it too.
  useEffect(() => {
    if (!newCount) return
    const timer = setTimeout(() => setNewCount(0), BANNER_MS)
    return () => clearTimeout(timer)
  }, [newCount])

  // Showing the bar also sets the remembered offset to 0, so the next scroll is measured from the
  // top. It happens before the wait, and therefore even if the refresh fails; the count is then
  // left as it was.
  const refresh = useAction(async () => {
    fade.show()
    setNewCount(await feed.refresh())
  })

  if (feed.isLoading) return <SkeletonFeed />
  // False when nothing new came, which leaves the banner out once the refresh is over.
  const news = newCount > 0 && t('page.copyTrading.updateText', {count: newCount})
  const banner = refresh.isBusy ? t('page.copyTrading.refreshTitle') : news
  return (
    <>
      {banner ? (
        <Text role="status" style={styles.banner}>
          {banner}
        </Text>
      ) : null}
      <RowList
        data={feed.items}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <TokenListItem item={item} />}
        maintainVisibleContentPosition={NO_ANCHOR}
        onEndReached={feed.loadMore}
        onEndReachedThreshold={0.3}
        onScroll={({nativeEvent}) => fade.follow(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        refreshControl={<PullToRefresh onRefresh={refresh.run} />}
        ListFooterComponent={<Footer feed={feed} />}
        contentContainerStyle={styles.rows}
      />
    </>
  )
}

/**
 * Uses the row padding of the real list, so the tokens appear where their placeholders stood. Ten
 * rows may be taller than the room given, so the surplus is clipped.
 */
export function SkeletonFeed() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.rows, styles.clipped]}>
      <LoadingRows count={10} Row={SkeletonTokenListItem} />
    </View>
  )
}

/**
 * The order of the checks matters: a retry that is loading shows placeholders instead of the old
 * failure, and a failure comes before any word about the end. The end is announced only below at
 * least one row.
 */
function Footer({feed}: {feed: ReturnType<typeof useFeed>}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  if (feed.isLoadingMore) return <LoadingRows count={3} Row={SkeletonTokenListItem} />
  if (feed.error) return <LoadFailure onRetry={feed.retry} />
  return feed.hasMore || !feed.items.length ? null : <Text style={styles.end}>{t('page.copyTrading.noMoreData')}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // The last row can be scrolled above the profit bar.
  rows: {paddingHorizontal: 16, paddingBottom: 120},
  clipped: {flex: 1, overflow: 'hidden', paddingBottom: 0},
  banner: {
    ...roundedFont(14, '500', 18),
    marginBottom: 8,
    padding: 8,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
    backgroundColor: colors2024['brand-light-1'],
  },
  end: {...roundedFont(14, '500', 18), padding: 12, textAlign: 'center', color: colors2024['neutral-body']},
}))
