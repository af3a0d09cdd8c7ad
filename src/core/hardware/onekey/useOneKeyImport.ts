import {useAtomValue} from 'jotai'
import {useEffect, useRef, useState} from 'react'
import type {NearbyDevice} from '@/platform/bluetooth'
import {osName} from '@/platform/os'
import {checkAndRequestAndroidBluetooth} from '../bluetoothAccess'
import {apiOneKey, oneKeyDevices} from './apiOneKey'
import {describeOneKeyFailure, payloadOf} from './oneKeyErrors'

type Search = {status: 'idle' | 'searching' | 'done'} | {status: 'failed'; reason: string}

/** The OneKeys that are known, and the search for them. */
export function useOneKeyImport() {
  const known = useAtomValue(oneKeyDevices)
  const [search, setSearch] = useState<Search>({status: 'idle'})
  const running = useRef<AbortController>(undefined)
  useEffect(() => () => running.current?.abort(), [])

  function startScan() {
    running.current?.abort()
    running.current = new AbortController()
    const {signal} = running.current
    setSearch({status: 'searching'})
    void scan(signal).then(outcome => signal.aborted || setSearch(outcome))
  }

  const devices = known.flatMap(({connectId, name}): NearbyDevice[] => (connectId ? [{id: connectId, name}] : []))
  return {devices, search, startScan}
}

async function scan(signal: AbortSignal): Promise<Search> {
  try {
    if (osName() === 'android') await checkAndRequestAndroidBluetooth()
    payloadOf(await apiOneKey.searchDevices(signal))
    return {status: 'done'}
  } catch (error) {
    return {status: 'failed', reason: describeOneKeyFailure(error)}
  }
}
