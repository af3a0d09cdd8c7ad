import {skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {isAnswerLost, isPage} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasAccount} from '@/core/foundation/api/records/gasAccount'
import {type ActiveLogin, endLogin, useActiveLogin} from './gasAccountSig'

const INFO = 'current-gas-account-info'
const KEPT_MS = 5 * 60_000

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
    // Refused, the login is of no more use, and neither a logout nor another login would get past it.
    if (!isAnswerLost(error) && !isPage(error.details?.body)) endLogin(sig)
    throw error
  })
  if (reply.account?.id) return {account: reply.account}
  endLogin(sig)
  return null
}
