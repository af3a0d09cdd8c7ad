import {getDefaultStore} from 'jotai'
import {useEffect} from 'react'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {reportError} from '@/platform/crashReports'
import type {OneKeyDevice} from '@/platform/onekey/OneKeySdk'
import {apiOneKey, oneKeyDevices} from './apiOneKey'
import {oneKeyBridge} from './oneKeyBridge'

/** For the top of the app. It follows what the SDK asks and tells by itself, and does not start the SDK. */
export function useGlobalInitOneKey() {
  useEffect(() => bindOneKeyEvents(), [])
  useEffect(() => followDevices(), [])
}

/**
 * PIN and passphrase are entered on the device. A sheet says so meanwhile, and closing it cancels the device's call.
 * Gives the function that stops listening.
 */
export function bindOneKeyEvents(): () => void {
  const {REQUEST_PIN, REQUEST_PASSPHRASE, CLOSE_UI_WINDOW} = EVENTS.ONEKEY
  let prompt: {id: string; connectId?: string} | undefined

  function open(connectId?: string) {
    prompt ??= {id: apisAppWin2024.createGlobalBottomSheetModal({name: 'ONEKEY_TEMP_PIN_OR_PASSPHRASE'}), connectId}
  }

  function onPin(connectId?: string) {
    oneKeyBridge.receivePin({switchOnDevice: true}).catch(reportError)
    open(connectId)
  }

  function onPassphrase(connectId?: string) {
    oneKeyBridge.receivePassphrase({passphrase: '', switchOnDevice: true}).catch(reportError)
    open(connectId)
  }

  // A removal is reported as a dismissal too. Forgotten first, it cannot cancel the call that follows.
  function onCallEnded() {
    const id = prompt?.id
    prompt = undefined
    void apisAppWin2024.removeGlobalBottomSheetModal(id)
  }

  function onDismiss(id: string) {
    if (id !== prompt?.id) return
    oneKeyBridge.cancel(prompt.connectId).catch(reportError)
    prompt = undefined
  }

  eventBus.on(REQUEST_PIN, onPin).on(REQUEST_PASSPHRASE, onPassphrase).on(CLOSE_UI_WINDOW, onCallEnded)
  apisAppWin2024.globalSheetModalEvents.on('DISMISS', onDismiss)
  return () => {
    eventBus.off(REQUEST_PIN, onPin).off(REQUEST_PASSPHRASE, onPassphrase).off(CLOSE_UI_WINDOW, onCallEnded)
    apisAppWin2024.globalSheetModalEvents.off('DISMISS', onDismiss)
  }
}

function followDevices(): () => void {
  const {CONNECT, DISCONNECT} = EVENTS.ONEKEY
  const store = getDefaultStore()

  function onConnect(device: OneKeyDevice) {
    const known = store.get(oneKeyDevices)
    if (!known.some(({connectId}) => connectId === device.connectId)) store.set(oneKeyDevices, [...known, device])
  }

  function onDisconnect(device: OneKeyDevice) {
    apiOneKey.cleanUp()
    store.set(oneKeyDevices, known => known.filter(({connectId}) => connectId !== device.connectId))
  }

  eventBus.on(CONNECT, onConnect).on(DISCONNECT, onDisconnect)
  return () => void eventBus.off(CONNECT, onConnect).off(DISCONNECT, onDisconnect)
}
