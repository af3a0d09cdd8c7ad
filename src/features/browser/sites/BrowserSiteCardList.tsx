/*
 * Lays out site cards in a scrolling RowList with optional header, footer and empty view. Whatever
 * the caller passes beyond the list's own props goes unchanged to each BrowserSiteCard, so one set
 * of actions, one keyword and one isShowDesc hold for the whole list.
 */
import type {ReactElement} from 'react'
import {StyleSheet} from 'react-native'
import {addressOf, type SiteEntry} from '@/core/browser/sites/SiteEntry'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {BrowserSiteCard, type SiteCardOptions} from './BrowserSiteCard'

interface SiteListProps extends SiteCardOptions {
  data: readonly SiteEntry[]
  header?: ReactElement
  /**
   * Takes the place of the cards when data has no entries.
   */
  empty?: ReactElement
  footer?: ReactElement
  onEndReached?(): void
}

/** Any number of site cards. */
export function BrowserSiteCardList({data, header, empty, footer, onEndReached, ...card}: SiteListProps) {
  const {safeOffBottom} = useSafeSizes()
  // The address of a site is its row key, so data should hold an address only once.
  return (
    <RowList
      data={data}
      keyExtractor={addressOf}
      renderItem={({item}) => <BrowserSiteCard {...card} data={item} style={styles.card} />}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.8}
      // A site that moves to the top must be seen there.
      maintainVisibleContentPosition={NO_ANCHOR}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{paddingHorizontal: 20, paddingBottom: 12 + safeOffBottom}}
    />
  )
}

/**
 * The space is below each card, the last one included.
 */
const styles = StyleSheet.create({
  card: {marginBottom: 8},
})
