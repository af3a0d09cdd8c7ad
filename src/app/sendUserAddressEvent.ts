import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import type {KeyringAccount} from '@/core/keyring/Account'
import {KEYRING_CATEGORY_MAP} from '@/core/keyring/keyringTypes'
import {keyringService, preferenceService} from '@/core/services/container'

/** Counts the wallet's accounts by kind, once for each day in UTC. */
export async function sendUserAddressEvent(): Promise<void> {
  if (utcDay(preferenceService.getSendLogTime()) === utcDay(Date.now())) return
  const groups = Map.groupBy(await keyringService.getAllVisibleAccountsArray(), groupOf)
  for (const [group, {length}] of groups) {
    const [action, ...label] = group.split('|')
    void matomoRequestEvent({category: 'UserAddress', action, label: [...label, length].join('|'), value: length})
  }
  preferenceService.updateSendLogTime(Date.now())
}

function groupOf({type, brandName, address}: KeyringAccount): string {
  const isEmpty = !((preferenceService.getAddressBalance(address)?.total_usd_value ?? 0) > 0)
  return [KEYRING_CATEGORY_MAP[type], brandName, isEmpty ? 'empty' : 'notEmpty'].join('|')
}

function utcDay(time: number): string {
  return new Date(time).toISOString().slice(0, 10)
}
