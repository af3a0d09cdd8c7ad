/*
 * Groups the visible accounts by category, brand and whether they hold a balance, and sends one
 * event for a group. The time of sending is stored last, so when reading the accounts fails, the
 * next call that day tries again.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, preferenceService} from '@/core/container'
import {getBalance} from '@/core/database/balance/balanceCache'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'

/** Counts the wallet's accounts by kind, once for each day in UTC, however many unlocks come at once. */
export const sendUserAddressEvent = oneAtATime(async () => {
  if (utcDay(preferenceService.getSendLogTime()) === utcDay(Date.now())) return
  const counts = new Map<string, number>()
  for (const account of await keyringService.getAllVisibleAccountsArray()) {
    const group = groupOf(account)
    counts.set(group, (counts.get(group) ?? 0) + 1)
  }
  for (const [group, count] of counts) {
    // The group Hardware|Ledger|notEmpty with a count of 2 gives the action Hardware and the label
    // Ledger|notEmpty|2.
    const [action, ...label] = group.split('|')
    void matomoRequestEvent({category: 'UserAddress', action, label: [...label, count].join('|'), value: count})
  }
  preferenceService.updateSendLogTime(Date.now())
})

function groupOf({type, brandName, address}: KeyringAccount): string {
  // An account without a known balance counts as empty, and so does one whose value is NaN, since
  // no comparison with it holds.
  const isEmpty = !((getBalance(address)?.total_usd_value ?? 0) > 0)
  return [getKRCategoryByType(type), brandName, isEmpty ? 'empty' : 'notEmpty'].join('|')
}

function utcDay(time: number): string {
  return new Date(time).toISOString().slice(0, 10)
}
