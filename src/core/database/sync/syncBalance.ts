import {type AddressBalance, BalanceEntity} from '../entities/BalanceEntity'
import {replaceOwnerRows} from './ownerRows'

/** Replaces what is known about an address's total, whether only core tokens were counted or all. */
export async function syncBalance(
  owner_addr: string,
  isCore: boolean,
  total: AddressBalance,
  hasAppChains = false,
): Promise<void> {
  const row = new BalanceEntity()
  BalanceEntity.fillEntity(row, owner_addr, isCore, total, hasAppChains)
  await replaceOwnerRows(BalanceEntity, [row], {owner_addr, taskFor: 'balance', batchSize: 100})
}
