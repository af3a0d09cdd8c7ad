import type {UseQueryResult} from '@tanstack/react-query'

/**
 * Reads again because something has changed. The library lets whoever asks during a query's first read share that one,
 * and its answer may be from before the change.
 */
export async function readAfterChange({isLoading, refetch}: Pick<UseQueryResult, 'isLoading' | 'refetch'>) {
  if (isLoading) await refetch()
  await refetch()
}
