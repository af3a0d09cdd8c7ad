/*
 * Runs the daily count with a faked date and a mocked list of accounts, and reads what was sent
 * from the spy on matomoRequestEvent.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import * as reports from '@/core/foundation/reports/analytics'
import {sendUserAddressEvent} from './sendUserAddressEvent'

const send = vi.spyOn(reports, 'matomoRequestEvent')
const ledger = (address: string) => ({address, type: 'Ledger Hardware', brandName: 'Ledger'})

afterEach(() => void vi.useRealTimers())

it('counts the accounts of each kind once a day in UTC, and again when it could not', async () => {
  vi.useFakeTimers({now: Date.parse('2026-03-01T23:59:00Z'), toFake: ['Date']})
  const read = vi.spyOn(keyringService, 'getAllVisibleAccountsArray')
  // The failed read comes before the day is noted, so the calls below still count on the same day.
  read.mockRejectedValueOnce(new Error('locked'))
  await expect(sendUserAddressEvent()).rejects.toThrow('locked')

  read.mockResolvedValue([ledger('0x1'), ledger('0x2'), ledger('0x3')])
  // 0x2 gets no balance and therefore counts as empty, which gives two accounts against one.
  for (const address of ['0x1', '0x3']) {
    changeBalances([{address, balance: {total_usd_value: 5, chain_list: []}}])
  }
  await Promise.all([sendUserAddressEvent(), sendUserAddressEvent()])
  await sendUserAddressEvent()
  const common = {category: 'UserAddress', action: 'Hardware'}
  expect(send.mock.calls).toEqual([
    [{...common, label: 'Ledger|notEmpty|2', value: 2}],
    [{...common, label: 'Ledger|empty|1', value: 1}],
  ])

  // Two minutes later it is another day in UTC, so both groups are sent again and two calls become
  // four.
  vi.setSystemTime('2026-03-02T00:01:00Z')
  await sendUserAddressEvent()
  expect(send).toHaveBeenCalledTimes(4)
})
