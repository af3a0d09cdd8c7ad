import type {QueryClient, QueryKey} from '@tanstack/react-query'

/** Reads again because something has changed. An answer that is still on its way is from before, so it is dropped. */
export async function readAnew(client: QueryClient, queryKey: QueryKey) {
  await client.cancelQueries({queryKey})
  await client.refetchQueries({queryKey, type: 'active'})
}
