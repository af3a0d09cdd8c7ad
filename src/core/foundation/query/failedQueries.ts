import type {Query, QueryClient} from '@tanstack/react-query'
import type {Waiter} from '../connectivity/Recovery'

/** The `meta` of a query that may open a sign-in or talk to a device, and so never runs again by itself. */
export const WAITS_FOR_PRESS = {waitsForPress: true}

const mayRunAgain = ({state, meta}: Query) => state.status === 'error' && !meta?.waitsForPress
const FAILED = {type: 'active', fetchStatus: 'idle', predicate: mayRunAgain} as const

/** Stands for all queries that are in use and have failed. */
export function failedQueries(client: QueryClient): Waiter {
  return {
    isWaiting: () => client.getQueryCache().findAll(FAILED).length > 0,
    // Not the promise: a query that fails meanwhile must not wait for the slowest of the others.
    readAgain: () => void client.refetchQueries(FAILED),
  }
}
