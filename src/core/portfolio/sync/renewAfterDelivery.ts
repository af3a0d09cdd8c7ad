import {updateExpiredTime} from '@/core/database/updateExpiredTime'
import {renewBalances} from '../balances/renewBalances'
import {cachedTokens} from './assetLists'

/**
 * For an address whose balances have changed although it has sent nothing. Totals and lists that are open follow.
 * Should the fetch fail, the next list that opens finds the tokens expired.
 */
export async function renewAfterDelivery(address: string): Promise<void> {
  renewBalances([address])
  await renewTokens(address)
}

/** Fetches the tokens at once, NFTs and DeFi positions when somebody next looks at them. */
export async function renewTokens(address: string): Promise<void> {
  await updateExpiredTime(address)
  await cachedTokens.refresh(address, {force: true})
}
