import {atom, useAtom} from 'jotai'
import {useEffect, useRef} from 'react'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {reportError} from '@/platform/crashReports'
import type {ConnectionStatus, DeviceKind} from './DeviceKind'

const needsNoConnectionAtom = atom<ConnectionStatus>('CONNECTED')

/** Looks whether the device of an address answers, and has the person connect it when it does not. */
export function useDeviceStatus({link, connectSheet}: DeviceKind, address: string) {
  const [status, setStatus] = useAtom(link?.statusAtom ?? needsNoConnectionAtom)
  const knownDeviceId = useRef<string>(undefined)
  const closeSheet = useRef<() => void>(undefined)

  useEffect(() => {
    let isCurrent = true
    function take([isConnected, deviceId]: [boolean, string?]) {
      if (!isCurrent) return
      knownDeviceId.current = deviceId
      setStatus(isConnected ? 'CONNECTED' : 'DISCONNECTED')
    }
    link?.isConnected(address).then(take, error => {
      reportError(error)
      take([false])
    })
    return () => {
      isCurrent = false
      closeSheet.current?.()
    }
  }, [link, address, setStatus])

  /** False when the sheet was closed first. Fails when the picked device could not be connected. */
  function ensureConnected(): Promise<boolean> {
    if (!link || status === 'CONNECTED') return Promise.resolve(true)
    return new Promise((resolve, reject) => {
      const id = apisAppWin2024.createGlobalBottomSheetModal({
        name: connectSheet,
        deviceId: knownDeviceId.current,
        onSelectDevice: device => link.connect(address, device.id).then(succeed, reject).finally(close),
        bottomSheetModalProps: {onDismiss: () => resolve(false)},
      })
      function succeed() {
        setStatus('CONNECTED')
        resolve(true)
      }
      function close() {
        void apisAppWin2024.removeGlobalBottomSheetModal(id)
        resolve(false)
      }
      closeSheet.current = close
    })
  }

  return {ensureConnected}
}
