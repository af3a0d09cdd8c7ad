import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {connectSheetsToLock} from './connectSheetsToLock'
import {apisAppWin} from './globalSheets'
import {apisAppWin2024, createGlobalBottomSheetModal2024} from './globalSheets2024'
import type {SheetApi} from './SheetApi'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

/** Holds sheets as the real host does, without drawing them. */
function mountHost(sheets: SheetApi) {
  const open = new Set<string>()
  const bus = sheets.globalSheetModalEvents
  bus.on('CREATE', id => open.add(id))
  bus.on('REMOVE', id => {
    open.delete(id)
    bus.emit('CLOSED', id)
    bus.emit('DISMISS', id)
  })
  return open
}

it('names a sheet for its approval by default and never gives an id twice', () => {
  const params: {name?: string} = {}
  const first = apisAppWin.createGlobalBottomSheetModal(params)
  const second = apisAppWin2024.createGlobalBottomSheetModal(params)
  expect(params.name).toBe('APPROVAL')
  expect(first).toMatch(/^APPROVAL_gBm_\d+$/)
  expect(second).not.toBe(first)
})

it('opens one 2024 sheet for calls that follow each other within 200 ms', () => {
  const open = mountHost(apisAppWin2024)
  vi.advanceTimersByTime(1000)
  const first = createGlobalBottomSheetModal2024({name: 'A'})
  for (const pause of [150, 150]) {
    vi.advanceTimersByTime(pause)
    expect(createGlobalBottomSheetModal2024({name: 'B'})).toBe(first)
  }
  vi.advanceTimersByTime(220)
  const second = createGlobalBottomSheetModal2024({name: 'B'})
  expect([...open]).toEqual([first, second])
})

it('settles a removal when the sheet is gone and the wait is over', async () => {
  const open = mountHost(apisAppWin)
  const id = apisAppWin.createGlobalBottomSheetModal({name: 'A'})
  const settled = vi.fn()
  const removal = apisAppWin.removeGlobalBottomSheetModal(id, {waitMaxtime: 300}).then(settled)
  expect(open.size).toBe(0)
  await vi.advanceTimersByTimeAsync(299)
  expect(settled).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  await removal
  await apisAppWin.removeGlobalBottomSheetModal(undefined)
})

it('removes the sheets of both designs when the wallet locks, also those that were dismissed by hand', () => {
  const lockListeners: (() => void)[] = []
  const uiRefreshTimeout = vi.fn()
  connectSheetsToLock({onLock: listener => lockListeners.push(listener), uiRefreshTimeout})
  const hosts = [mountHost(apisAppWin), mountHost(apisAppWin2024)]
  const closed: string[] = []
  for (const sheets of [apisAppWin, apisAppWin2024])
    sheets.globalBottomSheetModalAddListener('CLOSED', id => closed.push(id))

  const ids = [apisAppWin, apisAppWin, apisAppWin2024].map(sheets => sheets.createGlobalBottomSheetModal({name: 'A'}))
  expect(uiRefreshTimeout).toHaveBeenCalledTimes(3)
  for (const listener of lockListeners) listener()
  expect(hosts.map(open => open.size)).toEqual([0, 0])
  expect(new Set(closed)).toEqual(new Set(ids))
})
