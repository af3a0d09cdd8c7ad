import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {makeRow} from './makeRow'
import {addOwnerRows} from './ownerRows'

/** Renews what is known about one token of an owner, with what was asked for at this time. */
export async function patchSingleToken(owner_addr: string, token: TokenItem, askedAt = Date.now()): Promise<void> {
  // At once: an older list that begins to be written would end what still waits.
  const task = {owner_addr, taskFor: 'token', noNeedAbort: true, delayBetweenTasks: 0} as const
  await addOwnerRows(TokenItemEntity, [makeRow(TokenItemEntity, owner_addr, token, askedAt)], task)
}
