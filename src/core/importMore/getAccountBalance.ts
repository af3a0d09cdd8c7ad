import {apiBalance} from '@/core/database/balance/apiBalance'

/** By lower-case address, for as long as the app runs. */
const knownBalances = new Map<string, number>()

/** In US dollars, of an address that need not be in the wallet. Nothing when it could not be read. */
export async function getAccountBalance(address: string, force = false): Promise<number | undefined> {
  const key = address.toLowerCase()
  if (!force && knownBalances.has(key)) return knownBalances.get(key)
  try {
    const request = {address, isCore: false, ...(await apiBalance.getTokenSettings())}
    const {total_usd_value} = await apiBalance.batchBalanceWithLocalCache(request, force)
    knownBalances.set(key, total_usd_value)
    return total_usd_value
  } catch {
    return undefined
  }
}
