import type {UseQueryResult} from '@tanstack/react-query'

/**
 * Reads again because something has changed. The library lets whoever asks during a query's first read share that one,
 * and its answer may be from before the change.
 */
export async function readAfterChange({isLoading, refetch}: Pick<UseQueryResult, 'isLoading' | 'refetch'>) {
  // Meanwhile the screen may have been left, or its choice cleared.
  if (isLoading && !(await refetch()).isEnabled) return
  await refetch()
}
