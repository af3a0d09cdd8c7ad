import {HttpError} from '@/core/foundation/api/fetchBody'

/** Any other status, such as that of a service which is too busy, leaves open whether there is one. */
const NO_ROUTE_STATUSES = [400, 404, 422]

/** Whether an aggregator's failure is its answer: it does not trade this pair or amount. Asked again, it would repeat it. */
export function saysNoRoute(error: unknown): boolean {
  return !(error instanceof HttpError) || NO_ROUTE_STATUSES.includes(error.details.status ?? 0)
}
