import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {transactionHistoryService} from '@/core/container'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {unixNow} from '@/core/foundation/unixNow'
import {countTxOutcomes} from './countTxOutcomes'

const HOUR = 3600

beforeEach(() => {
  vi.useFakeTimers({now: 1_800_000_000_000})
  transactionHistoryService.clearListedResults(['0xa', '0xb'])
  vi.advanceTimersByTime(5 * HOUR * 1000)
})
afterEach(() => void vi.useRealTimers())

function cache(...rows: Partial<HistoryItemEntity>[]) {
  const ownPayment = {
    owner_addr: '0xa',
    tx_from_address: '0xa',
    status: 1,
    time_at: unixNow() - 2 * HOUR,
    receives: '[]',
  }
  vi.spyOn(HistoryItemEntity, 'getAllHistoryItemSortedByTime').mockResolvedValue(
    rows.map((row, index) => Object.assign(new HistoryItemEntity(), ownPayment, {txHash: `0x${index}`}, row)),
  )
}

const count = () => countTxOutcomes(['0xa', '0xb'], {})

it('counts each transaction once, without dust and without what its owner has seen', async () => {
  const ofOther = {owner_addr: '0xb', tx_from_address: '0xb'}
  cache({}, {status: 0}, {tx_from_address: '0xstranger'}, ofOther, {...ofOther, time_at: unixNow()})
  transactionHistoryService.clearSuccessAndFailList('0xb')
  transactionHistoryService.setSucceedList('0xc-0x5')
  await count()
  expect(await count()).toEqual({success: 2, fail: 1})
  expect(transactionHistoryService.getSucceedList()).toEqual(['0xc-0x5', '0xa-0x0', '0xb-0x4'])
})

it('brings nothing back when the history is opened while the rows are read', async () => {
  cache({})
  const counting = count()
  transactionHistoryService.clearListedResults(['0xa', '0xb'])
  expect(await counting).toEqual({success: 0, fail: 0})
})
