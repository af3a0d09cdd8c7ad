import {atom, getDefaultStore} from 'jotai'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {devLog} from '@/core/foundation/reports/devLog'
import {freshNetCurve, loadNetCurve} from './netCurve'

export interface AddressCurveState {
  loading: boolean
  /** Absent until a first curve has arrived. A failed load keeps the one before it. */
  data?: CurvePoint[]
  hasFailed?: boolean
}

/** The day curves, by address in lower case. */
export const multiTimeStampAtom = atom<Partial<Record<string, AddressCurveState>>>({})

/** True before the first fetch and during a forced one. */
export const loadingMultiCurveAtom = atom(true)

const multiCurveQueue = new PacedQueue({concurrency: 10, intervalCap: 10, interval: 1000})

/** The list takes the place of all requests that have not started. Resolves when no curve is loading any more. */
export async function fetchCurves(addresses: readonly string[], force = false) {
  const store = getDefaultStore()
  store.set(loadingMultiCurveAtom, force && addresses.length > 0)
  if (!addresses.length) return
  multiCurveQueue.clear()
  await Promise.all(addresses.map(address => fetchCurve(address.toLowerCase(), force)))
  await multiCurveQueue.onIdle()
  store.set(loadingMultiCurveAtom, false)
}

/** For addresses whose balances have changed. What else is loading, or waits, goes on. */
export async function renewCurves(addresses: readonly string[]) {
  await Promise.all(addresses.map(address => fetchCurve(address.toLowerCase(), true)))
}

async function fetchCurve(address: string, force: boolean) {
  let wasAsked = false
  const load = () => {
    wasAsked = true
    setCurve(address, {loading: true})
    return loadNetCurve(address, force)
  }
  try {
    const cached = force ? undefined : freshNetCurve(address)
    setCurve(address, {loading: false, hasFailed: false, data: cached ?? (await multiCurveQueue.add(load))})
  } catch (error) {
    devLog('curve not read', error)
    // A request that a later fetch took out of the queue has not failed.
    setCurve(address, wasAsked ? {loading: false, hasFailed: true} : {loading: false})
  }
}

function setCurve(address: string, change: AddressCurveState) {
  getDefaultStore().set(multiTimeStampAtom, curves => ({...curves, [address]: {...curves[address], ...change}}))
}
