import {apiBalance} from '@/core/database/balance/apiBalance'

/** In US dollars, of an address that need not be in the wallet. Nothing when it could not be read. */
export async function getAccountBalance(address: string, force = false): Promise<number | undefined> {
  try {
    return (await apiBalance.getAddressBalance(address, {force})).total_usd_value
  } catch {
    return undefined
  }
}
