import {bytesToHex} from '@noble/hashes/utils.js'
import {useEffect, useEffectEvent, useRef} from 'react'
import {URReader} from '@/core/scanner/URReader'
import {useBcUr} from '@/core/scanner/useBcUr'
import {reportError} from '@/platform/crashReports'
import {watchSimulatedKeystone} from '@/platform/keystone'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {QRCodeScanner} from './QRCodeScanner'

/** `cbor` is hex text. */
export interface ScannedRecord {
  type: string
  cbor: string
}

interface KeystoneScannerProps {
  size: number
  /** Comes again and again for as long as the code is in view. */
  onRecord: (record: ScannedRecord) => void
}

/** A camera that reads the records which a Keystone shows, in one QR code or in an animated one. */
export function KeystoneScanner({size, onRecord}: KeystoneScannerProps) {
  const codec = useBcUr()
  const reader = useRef<URReader>(undefined)

  function receive(code: string) {
    if (!codec.data) return
    if (!reader.current) reader.current = new URReader(codec.data.URDecoder)
    const message = reader.current.receive(code)
    if (message) onRecord({type: message.type, cbor: bytesToHex(message.cbor)})
  }

  const receiveSimulated = useEffectEvent(receive)
  useEffect(() => {
    const watch = new AbortController()
    watchSimulatedKeystone(code => receiveSimulated(code), watch.signal).catch(reportError)
    return () => watch.abort()
  }, [])

  if (codec.isError) return <LoadFailure onRetry={codec.refetch} />
  return <QRCodeScanner size={size} onCodeScanned={([code]) => code && receive(code.value)} />
}
