// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import type {AddressSource} from '@/core/importMore/AddressSource'
import {type HDImportSetting, settingAtom} from '@/core/importMore/importSetting'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import {toast} from '@/ui/toast/toast'
import {useImportMoreAddress} from './useImportMoreAddress'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
// Spies replace the toasts, so the tests can check which kind was shown and how often.
vi.mock('@/ui/toast/toast', () => ({toast: {show: vi.fn(), error: vi.fn(), info: vi.fn(), success: vi.fn()}}))

/**
 * Setting the atom here reaches the hook under test. The store outlives each test, so a setting
 * left by one is still there when the next begins.
 */
const store = getDefaultStore()

beforeEach(() => {
  // The batches sleep on the fake clock, so nothing arrives until a test moves it.
  vi.useFakeTimers()
  vi.clearAllMocks()
})
afterEach(() => {
  vi.useRealTimers()
})

/** A batch takes 100 ms, and its addresses name their path and number. The first one is in the wallet. */
function openList() {
  const source = {
    type: 'HD Key Tree',
    brandName: 'HD Key Tree',
    batchSize: 10,
    // Each list is expected to begin here, whatever the shared atom holds.
    getFirstSetting: async () => ({hdPath: 'BIP44', startNumber: 1}),
    getCurrentAccounts: vi.fn(async () => ['bip44/1']),
    getAddresses: vi.fn(async (from: number, to: number, hdPath: string) => {
      await sleep(100)
      // The bounds count from zero and leave out the end, while the index counts from one: 50 to
      // 60 on Legacy gives Legacy/51 to Legacy/60.
      return Array.from({length: to - from}, (_, n) => ({address: `${hdPath}/${from + n + 1}`, index: from + n + 1}))
    }),
    importAddresses: vi.fn(async (selection: readonly IndexedAddress[]) => selection.map(({address}) => address)),
    describeFailure: () => 'No answer',
  } satisfies AddressSource
  const onImported = vi.fn()
  const {result, unmount} = renderQuery(() => useImportMoreAddress(source, {onImported}), {})
  // Looks up each row afresh and toggles it in an act of its own. The hook's toggle closes over
  // the selection of its render, so several calls from one render would keep only the last pick.
  function press(...indexes: number[]) {
    for (const index of indexes) {
      const choice = result.current.choices.find(row => row.index === index)
      if (!choice) throw new Error(`Row ${index} is not listed`)
      act(() => result.current.toggle(choice))
    }
  }
  const addresses = () => result.current.choices.map(({address}) => address)
  return {source, result, unmount, onImported, press, addresses}
}

/**
 * Moves no clock, so a check right after it sees what the change does at once.
 */
const choose = (setting: HDImportSetting) => act(() => store.set(settingAtom, setting))
const numbers = (from: number, count: number) => Array.from({length: count}, (_, n) => from + n)

/** The list starts with a draw of its own, which comes only between two moves of the clock. */
async function wait(ms: number) {
  await pass(0)
  await pass(ms)
  await pass(0)
}

// Five batches of 10 at 100 ms each need about 500 ms, so 1000 ms is enough for all fifty.
it('lists fifty addresses from the first, whatever was set before', async () => {
  store.set(settingAtom, {hdPath: 'Legacy', startNumber: 70})
  const {result, addresses} = openList()
  await wait(1000)
  expect(addresses()).toEqual(numbers(1, 50).map(n => `BIP44/${n}`))
  expect(result.current.isListing).toBe(false)
  expect(result.current.choices.slice(0, 2)).toMatchObject([{isImported: true}, {isImported: false}])
})

// At 150 ms the first batch is in and the second is half done. Its rows must not appear under the
// new setting. Start number 51 asks from 50, and after the batch from 60 no other may follow,
// though the clock runs on for a second.
it('drops the rows and the batch under way when the setting changes, and stops when it is closed', async () => {
  const {source, addresses, unmount} = openList()
  await wait(150)
  expect(addresses()).toHaveLength(10)
  choose({hdPath: 'Legacy', startNumber: 51})
  expect(addresses()).toEqual([])
  await wait(100)
  expect(addresses()).toEqual([])
  await wait(100)
  expect(addresses()).toEqual(numbers(51, 10).map(n => `Legacy/${n}`))
  unmount()
  await wait(1000)
  expect(source.getAddresses.mock.calls.map(([from]) => from)).toEqual([0, 10, 50, 60])
})

it('tries a failed list again after a pause, and takes no row away meanwhile', async () => {
  const {source, addresses} = openList()
  await wait(250)
  // The third batch has already been asked for at 250 ms, so the rejection falls to the fourth
  // call. The thirty rows listed by then must stay through the pause, and four calls with a single
  // toast show that the retry does not come at once.
  source.getAddresses.mockRejectedValueOnce(new Error('unplugged'))
  await wait(4000)
  expect(source.getAddresses).toHaveBeenCalledTimes(4)
  expect(toast.show).toHaveBeenCalledExactlyOnceWith('No answer')
  await wait(1250)
  expect(addresses()).toEqual(numbers(1, 30).map(n => `BIP44/${n}`))
  await wait(1000)
  expect(addresses()).toHaveLength(50)
})

it('keeps at most fifty picks across start numbers, and none across paths', async () => {
  const {result, press} = openList()
  await wait(1000)
  // Row 1 is in the wallet and cannot be picked, which leaves 49. After the new start number row
  // 51 makes 50, and row 52 is refused with the one info toast.
  press(...numbers(1, 50))
  expect(result.current.selectedCount).toBe(49)
  choose({hdPath: 'BIP44', startNumber: 51})
  await wait(1000)
  press(51, 52)
  expect(result.current.selectedCount).toBe(50)
  expect(toast.info).toHaveBeenCalledOnce()
  choose({hdPath: 'LedgerLive', startNumber: 51})
  expect(result.current.selectedCount).toBe(0)
})

it('imports in the order of picking, and keeps the picks when that fails', async () => {
  const {source, result, press, onImported} = openList()
  await wait(1000)
  // The second press on 4 takes it out again, which leaves 5 and 3 in that order.
  press(5, 4, 3, 4)
  source.importAddresses.mockRejectedValueOnce(new Error('disk full'))
  // The promise is not awaited, because the import first sleeps on the fake clock, which moves
  // only in the wait below.
  act(() => void result.current.importSelected())
  await wait(10)
  expect(toast.error).toHaveBeenCalledWith('disk full')
  expect(onImported).not.toHaveBeenCalled()
  act(() => void result.current.importSelected())
  await wait(10)
  expect(onImported).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({address: ['BIP44/5', 'BIP44/3']}))
})
