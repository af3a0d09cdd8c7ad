/*
 * Gathers the parts of an animated code in one reader that a ref keeps across renders. Each read
 * updates the progress, and the read that completes the code puts the payload into the scanner's
 * slot and opens the password step.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {SyncCodeReader} from '@/core/scanner/SyncCodeReader'
import {useBcUr} from '@/core/scanner/useBcUr'
import type {ScannedCode} from '../QRCodeScanner'
import {useScanner} from '../useScanner'
import {useHandOver} from './useHandOver'

/** Collects the parts of the extension's code, and goes on to the password when all are there. */
export function useSyncScan() {
  const {clear} = useScanner()
  const {handOver, hasHandedOver} = useHandOver(openPasswordStep)
  const codec = useBcUr()
  const reader = useRef<SyncCodeReader>(undefined)
  const [progress, setProgress] = useState(0)

  // Leaving early empties the slot. After a hand-over it must stay filled, as it then holds the
  // payload for the next step.
  const onLeave = useEffectEvent(() => {
    if (!hasHandedOver()) clear()
  })
  useEffect(() => () => onLeave(), [])

  function onCodeScanned([code]: ScannedCode[]) {
    // Reads that come before the decoder has loaded are dropped. The camera repeats them while the
    // code is in view.
    if (!code || !codec.data || hasHandedOver()) return
    if (!reader.current) reader.current = new SyncCodeReader(codec.data.URDecoder)
    const payload = reader.current.receive(code.value)
    setProgress(reader.current.progress)
    if (payload) handOver(payload)
  }

  return {onCodeScanned, progress, hasFailed: codec.isError, retry: codec.refetch}
}

function openPasswordStep() {
  naviReplace(RootNames.StackAddress, {screen: RootNames.SyncExtensionPassword})
}
