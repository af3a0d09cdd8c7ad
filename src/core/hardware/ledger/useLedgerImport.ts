/*
 * Runs a Bluetooth search for Ledgers while a screen wants one, and collects the devices found.
 * The effect owns an AbortController, and its abort ends both the adapter observer and the scan.
 * Scanning follows the adapter: it starts on PoweredOn and stops on any other state, some of which
 * also show an alert.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import type {AdapterState, NearbyDevice} from '@/platform/bluetooth'
import {reportError} from '@/platform/crashReports'
import {type LedgerLibrary, loadLedger} from '@/platform/ledger'
import {osName} from '@/platform/os'
import {
  checkAndRequestAndroidBluetooth,
  showBluetoothPermissionsAlert,
  showBluetoothPoweredOffAlert,
} from '../bluetoothAccess'
import {apiLedger} from './apiLedger'

const NOT_FOUND_AFTER_MS = 5000

/** Looks for Ledgers from the moment that `isSearching` is true. The search goes on when it `isOverdue`. */
export function useLedgerImport(isSearching: boolean, onFailure: (error: unknown) => void) {
  const [devices, setDevices] = useState<readonly NearbyDevice[]>([])
  const [isOverdue, setIsOverdue] = useState(false)
  // The effect reaches the latest `onFailure` through this, so a new callback on each render does
  // not restart the search.
  const fail = useEffectEvent(onFailure)

  useEffect(() => {
    if (!isSearching) return
    const search = new AbortController()
    // A scan may report one device repeatedly. Returning the same array for a known id also spares
    // a render.
    const add = (found: NearbyDevice) =>
      setDevices(known => (known.some(({id}) => id === found.id) ? known : [...known, found]))
    searchAndPair(add, search.signal).catch(error => fail(error))
    const timer = setTimeout(() => setIsOverdue(true), NOT_FOUND_AFTER_MS)
    return () => {
      search.abort()
      clearTimeout(timer)
    }
  }, [isSearching])

  return {devices, isOverdue}
}

async function searchAndPair(onFound: (device: NearbyDevice) => void, signal: AbortSignal) {
  // Android calls its adapter ready also without the permissions, and the search would fail at once.
  const [library] = await Promise.all([loadLedger(), osName() === 'android' && checkAndRequestAndroidBluetooth()])
  // Observing begins here at once, and what it returns is the abort handler. After an abort during
  // loading it must not begin, since a handler added then would never run.
  if (!signal.aborted) signal.addEventListener('abort', listenWhilePoweredOn(library, onFound))
}

function listenWhilePoweredOn(library: LedgerLibrary, onFound: (device: NearbyDevice) => void): () => void {
  let stopListening: (() => void) | undefined
  const stopObserving = library.observeState(state => {
    // The earlier scan ends first, so two PoweredOn states in a row leave one scan running.
    stopListening?.()
    stopListening = state === 'PoweredOn' ? library.listen(onFound, reportError) : undefined
    offerRemedy(state)
  })
  return () => {
    stopObserving()
    stopListening?.()
  }
}

function offerRemedy(state: AdapterState) {
  if (state === 'Unauthorized') showBluetoothPermissionsAlert()
  if (state !== 'PoweredOff') return
  apiLedger.cleanUp().catch(reportError)
  showBluetoothPoweredOffAlert()
}
