import type {QueryClient, QueryFilters} from '@tanstack/react-query'

/** Reads again because something has changed. An answer that is still on its way is from before, so it is dropped. */
export async function readAnew(client: QueryClient, queries: QueryFilters) {
  await client.cancelQueries(queries)
  await client.refetchQueries({...queries, type: 'active'})
}
