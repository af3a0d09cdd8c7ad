import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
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

export async function renewTokens(address: string): Promise<void> {
  await TokenItemEntity.willExpired(address)
  await cachedTokens.refresh(address, {force: true})
}
