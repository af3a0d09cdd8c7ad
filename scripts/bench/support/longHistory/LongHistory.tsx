/*
 * Fills the database with one history of 50 payments and one of 10,000, and shows whichever the
 * URL's hash names in the app's own list. fillCache has to finish before the component reads the
 * cache. A change of the hash swaps the list without loading the page again, and an empty hash
 * takes it away.
 */
import '@/core/database/startAppDataSource'
import {QueryClientProvider} from '@tanstack/react-query'
import {useSyncExternalStore} from 'react'
import {Text} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {initializeAppDataSource, writeToCache} from '@/core/database/dataSource'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {saveRows} from '@/core/database/entities/rows'
import {makeRow} from '@/core/database/sync/makeRow'
import {sendOf} from '@/core/database/testCache'
import {chunk} from '@/core/foundation/lists'
import {queryClient} from '@/core/foundation/query/queryClient'
import {unixNow} from '@/core/foundation/unixNow'
import {useCachedHistory} from '@/core/history/list/useCachedHistory'
import {HistoryList} from '@/features/history/HistoryList'

const COUNTS = ['50', '10000']
const PAYEE = `0x${'be'.repeat(20)}`
/**
 * The count's own digits become the end of the address, so 50 gives 38 zeros and then 50, and each
 * history has its own owner.
 */
const ownerOf = (count: string) => `0x${count.padStart(40, '0')}`

/** One address for each count, with that many payments, ten minutes apart. */
export async function fillCache() {
  await initializeAppDataSource()
  for (const count of COUNTS) {
    const owner = ownerOf(count)
    // Index 0 is the newest payment. At 600 seconds apart, 10,000 of them reach back about 69
    // days.
    const rows = Array.from({length: Number(count)}, (_, index) => {
      const sends = [{token_id: 'eth', amount: index + 1, price: 3000, to_addr: PAYEE}]
      return makeRow(HistoryItemEntity, owner, sendOf(`0x${index}`, owner, {sends, time_at: unixNow() - index * 600}))
    })
    // In batches of 200 the long history takes 50 writes and the short one a single write.
    for (const batch of chunk(rows, 200)) await writeToCache(source => saveRows(source, HistoryItemEntity, batch))
  }
}

/** With `#50` or `#10000` it opens the app's list on that many cached transactions. */
export default function LongHistory() {
  const count = useSyncExternalStore(onHashChange, () => location.hash.slice(1))
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        {count ? <History owner={ownerOf(count)} /> : <Text>Closed</Text>}
      </QueryClientProvider>
    </SafeAreaProvider>
  )
}

function History({owner}: {owner: string}) {
  // Until the first read gives items the list is empty. The element marked complete appears only
  // when the hook reports the whole history.
  const {items = [], isComplete} = useCachedHistory([owner], [])
  return (
    <>
      <HistoryList list={items} />
      {isComplete && <Text testID="complete" />}
    </>
  )
}

/**
 * Stands outside the component to stay the same function, as React would otherwise subscribe anew
 * after each render.
 */
function onHashChange(listener: () => void) {
  addEventListener('hashchange', listener)
  return () => removeEventListener('hashchange', listener)
}
