import type {KnownBalances} from '@/core/database/balance/balanceCache'

/** The accounts with their last known totals, in US dollars. */
export function withBalances<Account extends {address: string}>(accounts: readonly Account[], known: KnownBalances) {
  return accounts.map(account => ({
    ...account,
    balance: known[account.address.toLowerCase()]?.balance?.total_usd_value,
  }))
}
