import {useAtom} from 'jotai'
import PQueue from 'p-queue'
import {useEffect, useEffectEvent, useState} from 'react'
import {sleep} from '@/core/foundation/sleep'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import type {AddressSource} from './AddressSource'
import {type HDImportSetting, settingAtom} from './importSetting'
import {listAddresses} from './listAddresses'

const RETRY_PAUSE_MS = 5000

interface AddressWindow {
  /** What the rows were listed for. */
  setting?: HDImportSetting
  rows: readonly IndexedAddress[]
  isListing: boolean
}

const STARTING: AddressWindow = {rows: [], isListing: true}

/** The addresses that the shared setting asks for, as they come. What fails is reported, and tried again after a pause. */
export function useAddressWindow(source: AddressSource, onFailure: (error: unknown) => void) {
  const [setting, setSetting] = useAtom(settingAtom)
  const [isOpen, setIsOpen] = useState(false)
  const [listed, setListed] = useState(STARTING)
  // A device answers one question at a time: a new list waits until the stopped one has ended.
  const [runs] = useState(() => new PQueue({concurrency: 1}))
  const report = useEffectEvent(onFailure)

  useEffect(
    () =>
      keepTrying(async signal => {
        const first = await source.getFirstSetting()
        if (signal.aborted) return
        setSetting(first)
        setIsOpen(true)
      }, report),
    [source, setSetting],
  )

  useEffect(() => {
    if (!isOpen) return
    async function list(signal: AbortSignal) {
      const onRows = (rows: AddressWindow['rows']) =>
        setListed(last => {
          // What an unplugged device has told stays until it is read again.
          const others = last.setting === setting ? last.rows.slice(rows.length) : []
          return {setting, rows: [...rows, ...others], isListing: true}
        })
      await listAddresses(source, {setting, signal, onRows})
      if (!signal.aborted) setListed(last => ({...last, isListing: false}))
    }
    return keepTrying(signal => runs.add(() => list(signal)), report)
  }, [isOpen, source, setting, runs])

  const {rows, isListing} = listed.setting === setting ? listed : STARTING
  return {setting, rows, isListing}
}

/** Runs the work until it succeeds. Gives the function that stops it. */
function keepTrying(work: (signal: AbortSignal) => Promise<void>, onFailure: (error: unknown) => void): () => void {
  const stop = new AbortController()
  const {signal} = stop

  async function tryUntilDone() {
    while (!signal.aborted) {
      try {
        return await work(signal)
      } catch (error) {
        if (signal.aborted) return
        onFailure(error)
        await sleep(RETRY_PAUSE_MS, signal)
      }
    }
  }

  void tryUntilDone()
  return () => stop.abort()
}
