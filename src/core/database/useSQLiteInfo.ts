import {useQuery} from '@tanstack/react-query'
import {isRecord} from '@/core/foundation/isRecord'
import {openDatabaseAsync} from '@/platform/sqlite'

interface SQLiteInfo {
  version: string
  source_id: string
  thread_safe: boolean
}

const ASK_LIBRARY = `SELECT sqlite_version() AS version, sqlite_source_id() AS source_id,
  sqlite_compileoption_used('THREADSAFE') AS thread_safe`

let testDb: ReturnType<typeof openDatabaseAsync> | undefined

/** For developers: which SQLite the app runs on. A later visit shows the last answer at once. */
export function useSQLiteInfo({enableAutoFetch = false}: {enableAutoFetch?: boolean} = {}) {
  const {data, isFetching, error, refetch} = useQuery({
    queryKey: ['sqliteInfo'],
    queryFn: getSQLiteInfo,
    enabled: enableAutoFetch,
    gcTime: Number.POSITIVE_INFINITY,
  })
  return {sqliteInfo: data ?? null, isLoading: isFetching, error, refetch}
}

/** An empty database of its own, so that the cache is not touched. It stays open. */
function onTestDbReady() {
  testDb ??= openDatabaseAsync('test.db')
  return testDb
}

async function getSQLiteInfo(): Promise<SQLiteInfo> {
  const statement = await (await onTestDbReady()).prepareAsync(ASK_LIBRARY)
  try {
    const [row] = await (await statement.executeAsync()).getAllAsync()
    if (!isRecord(row)) throw new Error('SQLite did not describe itself')
    return {
      version: String(row.version),
      source_id: String(row.source_id),
      thread_safe: String(row.thread_safe) === '1',
    }
  } finally {
    await statement.finalizeAsync()
  }
}
