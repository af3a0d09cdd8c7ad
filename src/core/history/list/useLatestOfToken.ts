/*
 * Reads the newest cached transactions of one token for some addresses, adds the purchase that
 * belongs to each, and reads again when the sync reports that it wrote one of these addresses. The
 * dictionaries are joined while rendering instead of in the query, so a change of them shows
 * without another read of the database.
 */
import {useQuery} from '@tanstack/react-query'
import {useAtomValue} from 'jotai'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {projectDictAtom, tokenDictAtom} from '../historyAtoms'
import {ensureHistoryListItemFromDb} from '../historyItem'
import {type HistoryDisplayItem, type HistoryToken, purchaseFinder} from './HistoryDisplayItem'

const SHOWN = 3
const ORDERS = 10_000

/** The last few cached transactions in which the addresses moved or approved a token. */
export function useLatestOfToken(addresses: readonly string[], {_tokenId, chain}: HistoryToken) {
  const tokenDict = useAtomValue(tokenDictAtom)
  const projectDict = useAtomValue(projectDictAtom)
  // The copy keeps `sort` from reordering the caller's array. Sorted, the same addresses in
  // another order share one query key.
  const owners = [...addresses].sort()
  const {data = [], refetch} = useQuery({
    queryKey: ['latestOfToken', owners, chain, _tokenId],
    queryFn: () => readLatest(owners, _tokenId, chain),
  })
  useAppOrmSyncEvents({
    taskFor: ['all-history'],
    // The comparison is exact, so the addresses must come in the same letter case as `owner_addr`.
    onRemoteDataUpserted: ({owner_addr}) => void (owners.includes(owner_addr) && refetch()),
  })
  const items = data.slice(0, SHOWN).map((item): HistoryDisplayItem => ({...item, tokenDict, projectDict}))
  // With 4 rows read, 3 are shown and `hasMore` is true. With exactly 3 it is false.
  return {items, hasMore: data.length > SHOWN}
}

async function readLatest(owners: readonly string[], tokenId: string, chain: string) {
  const [rows, orders] = await Promise.all([
    // One more than is shown tells whether there are more.
    HistoryItemEntity.getTokenHistoryItemSortedByTime(owners, tokenId, chain, SHOWN + 1),
    BuyItemEntity.getAllHistoryItem(owners, ORDERS),
  ])
  const purchaseOf = purchaseFinder(orders)
  return rows.map(row => {
    const item = ensureHistoryListItemFromDb(row)
    // `item.sends` and `item.receives` may be missing, while the display needs arrays. These two
    // stand last so that no spread overrides them.
    return {...item, ...purchaseOf(row.chain, row.txHash), sends: item.sends ?? [], receives: item.receives ?? []}
  })
}
