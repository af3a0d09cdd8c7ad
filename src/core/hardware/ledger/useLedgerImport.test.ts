// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {pretendAlertAnswer} from '@/platform/alerts'
import type {AdapterState} from '@/platform/bluetooth'
import {loadLedger} from '@/platform/ledger'
import {simulatedLedger} from '@/platform/ledger/simulatedLedger'
import {LEDGER_ID} from './testLedger'
import {useLedgerImport} from './useLedgerImport'

beforeAll(() => keyringService.boot('password'))

it('says that Bluetooth is off or refused, and searches once it is on and until the sheet closes', async () => {
  const alerts: string[] = []
  pretendAlertAnswer(({title}) => {
    alerts.push(title)
    return false
  })
  // The mock never reports a state by itself. The test plays the adapter through the callback that
  // the hook passed.
  const observeState = vi.spyOn(await loadLedger(), 'observeState').mockReturnValue(() => {})
  const {result, unmount} = renderHook(() => useLedgerImport(true, error => expect.unreachable(String(error))))
  await waitFor(() => expect(observeState).toHaveBeenCalled())
  const become = (state: AdapterState) => act(() => observeState.mock.lastCall?.[0](state))

  // Neither state starts a scan, so the list stays empty while each shows its own alert.
  become('PoweredOff')
  become('Unauthorized')
  expect(alerts).toEqual(['Bluetooth is off', expect.stringContaining('Would Like to Use Bluetooth')])
  expect(result.current.devices).toEqual([])

  become('PoweredOn')
  // The repeated state replaces the first scan with a second. The device may be found by both, yet
  // is listed once.
  become('PoweredOn')
  expect(result.current.devices).toMatchObject([{id: LEDGER_ID}])
  unmount()
  // Unmounting aborts the search. A count of 0 also shows that the first of the two scans left no
  // listener behind.
  expect(simulatedLedger.listenerCount('change')).toBe(0)
})
