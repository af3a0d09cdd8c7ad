import {skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {HttpError, isUnanswered, NO_ANSWER, wordsOf} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasAccount} from '@/core/foundation/api/records/gasAccount'
import {type ActiveLogin, endLogin, useActiveLogin} from './gasAccountSig'

const INFO = 'current-gas-account-info'
const KEPT_MS = 5 * 60_000
const UNAUTHORIZED = 401
/** That a login is over may look like a lost answer: by its status, or because it has timed out. */
const LOGIN_IS_OVER = /gas account verified failed|\b(log-?in|session|signature|sig|token)( has)? time/i

/** The gas account that is logged in. Reading it also tests the login. */
export function useGasAccountInfo() {
  const login = useActiveLogin()
  const {data, error, isFetching} = useQuery({
    queryKey: [INFO, login?.key],
    queryFn: login ? () => readInfo(login) : skipToken,
    gcTime: KEPT_MS,
  })
  return {loading: isFetching, value: data ?? undefined, error}
}

/** `refresh` has every screen that shows the balance read it again. */
export function useGasBalanceRefresh() {
  const client = useQueryClient()
  async function refresh() {
    await client.cancelQueries({queryKey: [INFO]})
    await client.invalidateQueries({queryKey: [INFO]})
  }
  return {refresh}
}

/** The gas account of any address. It needs no login. */
export function useGasAccountInfoV2({address}: {address: string}) {
  return useQuery({
    queryKey: ['gas-account-info-v2', address],
    queryFn: () => openapi.getGasAccountInfoV2({id: address}),
    gcTime: KEPT_MS,
  })
}

/** Whether the money-laundering check flags the gas account. Nothing while that is not known. */
export function useAml(): boolean | undefined {
  const accountId = useActiveLogin()?.accountId
  const {data} = useQuery({
    queryKey: ['gas-account-aml', accountId],
    queryFn: accountId ? () => openapi.getGasAccountAml(accountId) : skipToken,
  })
  return accountId ? data?.is_risk : false
}

async function readInfo({sig, accountId}: ActiveLogin): Promise<{account: GasAccount} | null> {
  const reply = await openapi.getGasAccountInfo({sig, id: accountId}).catch(error => {
    if (refusesLogin(error)) endLogin(sig)
    throw error
  })
  if (reply.account?.id) return {account: reply.account}
  endLogin(sig)
  return null
}

/** The service may say it in any words. A text in place of a record comes from a gateway, which knows nothing of logins. */
export function refusesLogin(error: unknown): boolean {
  const {status, body} = error instanceof HttpError ? error.details : {}
  const words = wordsOf(error)
  if (status === UNAUTHORIZED || LOGIN_IS_OVER.test(words)) return true
  const isOfGateway = typeof body === 'string' && body !== ''
  return !isOfGateway && !isUnanswered(error) && !NO_ANSWER.test(words)
}
