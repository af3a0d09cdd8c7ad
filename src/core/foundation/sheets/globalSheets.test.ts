/*
 * Checks how sheets are opened, dismissed, removed and closed by the lock, with SheetApi taking
 * the calls and SheetHost keeping the entries of the open ones. Nothing is drawn: startHost joins
 * the two, records their events and lets mount() play the component. Most tests build a fresh
 * pair, while the two shared apis get one host each when the module loads and are emptied after
 * every test. The clock is fake, because repeated calls and removals depend on time.
 */
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {connectSheetsToLock} from './connectSheetsToLock'
import type {GlobalSheetCreateParams, UnnamedSheetParams} from './GlobalSheetCreateParams'
import {apisAppWin} from './globalSheets'
import {apisAppWin2024, createGlobalBottomSheetModal2024} from './globalSheets2024'
import {SheetApi} from './SheetApi'
import {SheetHost} from './SheetHost'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
  // The shared apis outlive a test. A sheet left open in them would turn up in the openIds() of a
  // later one.
  for (const {sheets} of [classic, modern]) sheets.removeAllGlobalBottomSheetModals()
})

function startHost(sheets = new SheetApi(), approvalComponent?: string) {
  const host = new SheetHost({
    sheets,
    snapPoints: {APPROVAL: ['100%'], CANCEL_CONNECT: [200]},
    getApprovalComponent: () => approvalComponent,
  })
  const events: string[] = []
  for (const name of ['PRESENTED', 'CLOSED', 'DISMISS'] as const) {
    sheets.globalBottomSheetModalAddListener(name, id => events.push(`${name} ${id}`))
  }
  const entries = () => getDefaultStore().get(host.entriesAtom)
  return {
    sheets,
    host,
    events,
    entries,
    openIds: () => entries().map(entry => entry.id),
    /** What the component of a new sheet does. */
    mount(id: string) {
      const sheet = {present: vi.fn(), close: vi.fn(), snapToIndex: vi.fn()}
      const entry = entries().find(candidate => candidate.id === id)
      // A sheet that was removed before it was drawn has no entry to take the ref, but the host is
      // still asked to present it.
      if (entry) entry.ref.current = sheet
      host.present(id)
      return sheet
    },
  }
}

const classic = startHost(apisAppWin)
const modern = startHost(apisAppWin2024)

it('names a sheet for its approval by default and never gives an id twice', () => {
  const params: UnnamedSheetParams = {}
  const first = apisAppWin.createGlobalBottomSheetModal(params)
  const second = apisAppWin2024.createGlobalBottomSheetModal(params)
  expect(params.name).toBe('APPROVAL')
  expect(first).toMatch(/^APPROVAL_gBm_\d+$/)
  expect(second).not.toBe(first)
})

it('opens one 2024 sheet for calls that follow each other within 200 ms, and every classic one', () => {
  vi.advanceTimersByTime(1000)
  const first = createGlobalBottomSheetModal2024({name: 'CANCEL_CONNECT'})
  // The calls fall at 0, 150 and 300 ms. The last is 300 ms after the first, yet only 150 after
  // the one before it, so it still gets the first id, although the name differs.
  for (const pause of [150, 150]) {
    vi.advanceTimersByTime(pause)
    expect(createGlobalBottomSheetModal2024({name: 'SELECT_CEX', onSelect() {}})).toBe(first)
  }
  // At 520 ms the last call is 220 ms back, which is beyond the window.
  vi.advanceTimersByTime(220)
  const second = createGlobalBottomSheetModal2024({name: 'SELECT_CEX', onSelect() {}})
  expect(modern.openIds()).toEqual([first, second])

  const ids = [1, 2].map(() => apisAppWin.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'}))
  expect(classic.openIds()).toEqual(ids)
})

it('reports a dismissal by the person as DISMISS, CLOSED, DISMISS and then to the caller', () => {
  const {sheets, host, events, mount, openIds} = startHost()
  const onDismiss = () => events.push('onDismiss')
  const id = sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT', bottomSheetModalProps: {onDismiss}})
  const below = sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'})
  expect(mount(id).present).toHaveBeenCalledOnce()
  host.dismissed(id)
  // The first DISMISS reports the dismissal itself; CLOSED and the second DISMISS are the pair
  // that a removal by code gives too.
  expect(events).toEqual([`PRESENTED ${id}`, `DISMISS ${id}`, `CLOSED ${id}`, `DISMISS ${id}`, 'onDismiss'])
  expect(openIds()).toEqual([below])
})

it('closes a removed sheet and takes its late dismissal report for no news', () => {
  const {sheets, host, events, mount} = startHost()
  const onDismiss = vi.fn()
  const id = sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT', bottomSheetModalProps: {onDismiss}})
  const sheet = mount(id)
  // Not awaited: the clock stands still, so the 300 ms do not end and the dismissal below arrives
  // within them.
  void sheets.removeGlobalBottomSheetModal(id, {waitMaxtime: 300, duration: 100})
  host.dismissed(id)
  expect(sheet.close).toHaveBeenCalledExactlyOnceWith({duration: 100})
  expect(events).toEqual([`PRESENTED ${id}`, `CLOSED ${id}`, `DISMISS ${id}`])
  expect(onDismiss).not.toHaveBeenCalled()
})

it('never shows a sheet that was removed before it was drawn', async () => {
  const {sheets, events, mount, openIds} = startHost()
  const id = sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'})
  await sheets.removeGlobalBottomSheetModal(id)
  expect(mount(id).present).not.toHaveBeenCalled()
  expect(openIds()).toEqual([])
  expect(events).toEqual([`CLOSED ${id}`, `DISMISS ${id}`])
})

it('closes all sheets at once without a report', () => {
  const {sheets, events, mount, openIds} = startHost()
  const drawn = [1, 2].map(() => mount(sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'})))
  events.length = 0
  sheets.removeAllGlobalBottomSheetModals()
  for (const {close} of drawn) expect(close).toHaveBeenCalledExactlyOnceWith(undefined)
  expect(openIds()).toEqual([])
  expect(events).toEqual([])
})

/**
 * The caller names an approval component itself, which must lose to the one the host gets. The
 * height still follows the sheet's name: [200], not the ['100%'] of SignTx.
 */
const forged = {name: 'CANCEL_CONNECT', approvalComponent: 'Forged'} as const

// Without an approval the sheet takes the host's own height for APPROVAL, with a known one the
// height from APPROVAL_SNAP_POINTS, and with a name missing there the [300] of Unknown.
it.each<{
  params: GlobalSheetCreateParams<'CANCEL_CONNECT'> | UnnamedSheetParams
  approval?: string
  snapPoints: unknown
}>([
  {params: {}, snapPoints: ['100%']},
  {params: {}, approval: 'LedgerHardwareWaiting', snapPoints: [400, 285]},
  {params: {}, approval: 'SwitchChain', snapPoints: [300]},
  {params: forged, approval: 'SignTx', snapPoints: [200]},
])('opens $params at $snapPoints while the approval is $approval', ({params, approval, snapPoints}) => {
  const {sheets, entries} = startHost(new SheetApi(), approval)
  sheets.createGlobalBottomSheetModal(params)
  expect(entries()).toMatchObject([{snapPoints, params: {approvalComponent: approval}}])
})

it('settles a removal when the sheet is gone and the wait is over', async () => {
  const {sheets, openIds} = startHost()
  const id = sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'})
  const settled = vi.fn()
  const removal = sheets.removeGlobalBottomSheetModal(id, {waitMaxtime: 300}).then(settled)
  expect(openIds()).toEqual([])
  await vi.advanceTimersByTimeAsync(299)
  expect(settled).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  await removal
  await sheets.removeGlobalBottomSheetModal(undefined)
})

it('removes the sheets of both designs when the wallet locks, and reports dismissed ones again', () => {
  const lockListeners: (() => void)[] = []
  const uiRefreshTimeout = vi.fn()
  // Its listeners stay on the shared apis, so a test added after this one would run with them.
  connectSheetsToLock({onLock: listener => lockListeners.push(listener), uiRefreshTimeout})
  const hosts = [classic, modern]
  const ids = hosts.flatMap(({sheets}) =>
    [1, 2].map(() => sheets.createGlobalBottomSheetModal({name: 'CANCEL_CONNECT'})),
  )
  expect(uiRefreshTimeout).toHaveBeenCalledTimes(4)
  for (const {host, events} of hosts) {
    host.dismissed(ids[0] ?? '')
    events.length = 0
  }

  for (const listener of lockListeners) listener()
  expect(hosts.flatMap(({openIds}) => openIds())).toEqual([])
  // The dismissed sheet is among them: its id leaves the lock's set only on REMOVE, so the lock
  // removes it once more.
  expect(hosts.flatMap(({events}) => events)).toEqual(ids.flatMap(id => [`CLOSED ${id}`, `DISMISS ${id}`]))
})
