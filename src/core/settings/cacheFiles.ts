import {useQuery} from '@tanstack/react-query'
import {getFernoAppDbPath} from '@/core/database/dataSource'
import {fileSize, removeFile} from '@/platform/diskFiles'

const UNITS = [
  ['GB', 1024 ** 3],
  ['MB', 1024 ** 2],
  ['KB', 1024],
] as const

/** The database itself, then the two companions that SQLite may keep beside it. */
function dbFiles(): string[] {
  const path = getFernoAppDbPath()
  return path ? [path, `${path}-shm`, `${path}-wal`] : []
}

/** In bytes; null when there is no database. A file that cannot be read counts as none. */
export async function getDbFileSize(): Promise<number | null> {
  const [main = null, ...companions] = await Promise.all(dbFiles().map(path => fileSize(path).catch(() => null)))
  return main === null ? null : companions.reduce<number>((sum, size) => sum + (size ?? 0), main)
}

/** Deletes what it can. */
export async function removeDBFiles(): Promise<void> {
  await Promise.allSettled(dbFiles().map(removeFile))
}

export function getSemanticBytes(bytes: number): string {
  const unit = UNITS.find(([, size]) => bytes >= size)
  return unit ? `${(bytes / unit[1]).toFixed(2)} ${unit[0]}` : `${bytes} B`
}

/** How much room the cache takes. The text is "-" while that is being read or unknown. */
export function useSQLiteStatics({enableAutoFetch = false, pollMs}: {enableAutoFetch?: boolean; pollMs?: number} = {}) {
  const size = useQuery({
    queryKey: ['cacheFileSize'],
    queryFn: getDbFileSize,
    enabled: enableAutoFetch,
    refetchInterval: pollMs,
  })
  const bytes = size.data ?? null
  return {
    isLoading: size.isFetching,
    semanticBytes: bytes && !size.isFetching ? getSemanticBytes(bytes) : '-',
    sqliteStatics: {total_bytes: bytes},
    fetchSqliteStatics: size.refetch,
  }
}
