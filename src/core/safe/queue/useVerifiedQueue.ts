import {keepPreviousData, skipToken, useQuery} from '@tanstack/react-query'
import {useGnosisSafeInfo} from '../hooks/safeQueries'
import type {ChainTab} from './getTabs'
import type {QueueSafe} from './verifiedRecords'

/** What the service has told of one Safe on one chain. */
export interface QueueSource<Item> extends ChainTab<Item> {
  address: string
  isFetching: boolean
  reload: () => Promise<unknown>
}

export type VerifiedQueue<Row> = ReturnType<typeof useVerifiedQueue<unknown, Row>>

/** Holds the service's records against the Safe's contract. The last rows stay while newer ones are checked. */
export function useVerifiedQueue<Item, Row>(
  source: QueueSource<Item>,
  verify: (safe: QueueSafe, items: Item[]) => Row[] | Promise<Row[]>,
) {
  const {address, chain, items} = source
  const safeInfo = useGnosisSafeInfo({address, networkId: chain.network})
  const safe = safeInfo.data && {info: safeInfo.data, chainId: chain.id}
  const verified = useQuery({
    queryKey: ['verified-safe-queue', address, safe, items],
    queryFn: safe && items ? async () => ({safe, rows: await verify(safe, items)}) : skipToken,
    placeholderData: keepPreviousData,
  })
  const isLoading = source.isFetching || safeInfo.isFetching || verified.isFetching
  return {
    /** The rows, with the Safe that they were checked against. */
    checked: verified.data,
    isLoading,
    // A network that the Safe gained after the last load has no answer yet.
    hasFailed: !isLoading && (source.hasFailed || !items || safeInfo.isError || verified.isError),
    reload: () => Promise.all([source.reload(), safeInfo.refetch(), verified.isError && verified.refetch()]),
  }
}
