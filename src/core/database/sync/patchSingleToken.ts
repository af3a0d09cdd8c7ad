import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {makeRow} from './makeRow'
import {addOwnerRows} from './ownerRows'

/** Renews what is known about one token of an owner. */
export async function patchSingleToken(owner_addr: string, token: TokenItem): Promise<void> {
  const task = {owner_addr, taskFor: 'token', batchSize: 100, noNeedAbort: true} as const
  await addOwnerRows(TokenItemEntity, [makeRow(TokenItemEntity, owner_addr, token)], task)
}
