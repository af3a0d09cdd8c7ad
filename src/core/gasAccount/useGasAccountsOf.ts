import {useQuery} from '@tanstack/react-query'
import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasAccount} from '@/core/foundation/api/records/gasAccount'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'

const KEPT_MS = 5 * 60_000

/** The accounts with their gas accounts, the richest first. Until those are read, the order stays as it is. */
export function useGasAccountsOf<Account extends KeyringAccount>(accounts: readonly Account[], {enabled = true} = {}) {
  const addresses = [...new Set(accounts.map(({address}) => address.toLowerCase()))].sort()
  const {data, refetch} = useQuery({
    queryKey: ['batch-fetch-gas-account-info', addresses],
    queryFn: () => readGasAccounts(addresses),
    enabled,
    gcTime: KEPT_MS,
  })
  useRecovery(enabled && data !== undefined && data.size < addresses.length, refetch)
  return accounts
    .map(account => ({account, gasAccount: enabled ? data?.get(account.address.toLowerCase()) : undefined}))
    .sort((one, other) => rankOf(one.gasAccount) - rankOf(other.gasAccount))
}

/** An address whose look-up fails is left out. */
async function readGasAccounts(addresses: string[]) {
  const replies = await Promise.allSettled(addresses.map(id => openapi.getGasAccountInfoV2({id})))
  const records = replies.flatMap(reply => (reply.status === 'fulfilled' && reply.value?.account) || [])
  return new Map(records.map(record => [record.id.toLowerCase(), record]))
}

/** Funded, empty, never opened, unknown. */
function rankOf(record: GasAccount | undefined): number {
  if (!record) return 2
  if (record.balance > 0) return -record.balance
  return record.no_register ? 1 : 0
}
