import {useQuery} from '@tanstack/react-query'
import {getDefaultStore} from 'jotai'
import {useEffect, useRef} from 'react'
import {preferenceService} from '@/core/container'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {projectDictAtom, tokenDictAtom} from '../historyAtoms'
import {ensureHistoryListItemFromDb, judgeIsSmallUsdTx} from '../historyItem'
import {type HistoryDisplayItem, purchaseFinder, sortByTime} from './HistoryDisplayItem'

const PASSES = {
  quick: {rows: 50, orders: 20, isScamExcluded: true},
  full: {rows: 10_000, orders: 10_000, isScamExcluded: false},
}
const QUIET_MS = 1000

/** "ownSends": only what one of the addresses has signed itself. Anybody can plant a transfer that names them. */
type Scope = 'all' | 'ownSends'

/** The cached history of the addresses: a first screenful, then all of it, and again after the sync has written. */
export function useCachedHistory(addresses: readonly string[], successList: readonly string[], scope: Scope = 'all') {
  const read = (pass: keyof typeof PASSES) => ({
    queryKey: ['cachedHistory', addresses, successList, scope, pass],
    queryFn: () => readCache(addresses, successList, scope, PASSES[pass]),
    // Comparing thousands of rows, each with the dictionaries, would take longer than drawing the few in view.
    structuralSharing: false,
  })
  const quick = useQuery({...read('quick'), enabled: addresses.length > 0})
  const full = useQuery({...read('full'), enabled: addresses.length > 0 && quick.isFetched})
  const isEmpty = full.data?.length === 0

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  useAppOrmSyncEvents({
    taskFor: ['all-history'],
    onRemoteDataUpserted({owner_addr}) {
      if (!addresses.includes(owner_addr)) return
      clearTimeout(timer.current)
      // An empty list does not wait: it would say "no transactions" meanwhile.
      if (isEmpty) void full.refetch()
      else timer.current = setTimeout(() => full.refetch(), QUIET_MS)
    },
  })

  return {
    items: full.data ?? quick.data,
    /** All rows were read, and there are none. */
    isEmpty,
    isComplete: full.isSuccess,
    isReading: quick.isFetching || full.isFetching,
    isError: full.isError,
    refetch: full.refetch,
  }
}

async function readCache(
  addresses: readonly string[],
  successList: readonly string[],
  scope: Scope,
  pass: (typeof PASSES)['full'],
): Promise<HistoryDisplayItem[]> {
  const [rows, orders, pinned] = await Promise.all([
    scope === 'ownSends'
      ? HistoryItemEntity.getAllSendItemsTriggeredByImportedAddr(addresses, pass.rows)
      : HistoryItemEntity.getAllHistoryItemSortedByTime(addresses, pass.rows, pass.isScamExcluded),
    BuyItemEntity.getAllHistoryItem(addresses, pass.orders),
    preferenceService.getPinToken(),
  ])
  const store = getDefaultStore()
  const dicts = {tokenDict: store.get(tokenDictAtom), projectDict: store.get(projectDictAtom)}
  const purchaseOf = purchaseFinder(orders)
  const succeeded = new Set(successList)
  const items = rows.map(row => {
    const item = ensureHistoryListItemFromDb(row)
    return Object.assign(item, dicts, purchaseOf(row.chain, row.txHash), {
      sends: item.sends ?? [],
      receives: item.receives ?? [],
      isSmallUsdTx: scope === 'all' && judgeIsSmallUsdTx(row, dicts.tokenDict, pinned),
      isShowSuccess: succeeded.has(`${row.owner_addr}-${row.txHash}`),
    })
  })
  return sortByTime(items)
}
