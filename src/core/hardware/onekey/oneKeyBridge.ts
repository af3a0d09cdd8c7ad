import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {t} from '@/i18n'
import {loadOneKey} from '@/platform/onekey'
import {DEVICE, type OneKeySdk, PIN_ON_DEVICE, UI_EVENT, UI_REQUEST, UI_RESPONSE} from '@/platform/onekey/OneKeySdk'

let started: Promise<OneKeySdk> | undefined

/** The SDK is heavy and calls its maker's server when it starts, so it starts only for a person who uses a OneKey. */
function init(): Promise<OneKeySdk> {
  started ??= start().catch(error => {
    started = undefined
    throw error
  })
  return started
}

async function start(): Promise<OneKeySdk> {
  const sdk = await loadOneKey()
  const isReady = await sdk.init({debug: false, fetchConfig: true})
  if (!isReady) throw new Error(`OneKey: ${t('background.error.device.notStarted')}`)
  sdk.on(UI_EVENT, ({type, payload}) => {
    const connectId = payload?.device?.connectId ?? undefined
    if (type === UI_REQUEST.REQUEST_PIN) eventBus.emit(EVENTS.ONEKEY.REQUEST_PIN, connectId)
    if (type === UI_REQUEST.REQUEST_PASSPHRASE) eventBus.emit(EVENTS.ONEKEY.REQUEST_PASSPHRASE, connectId)
    if (type === UI_REQUEST.CLOSE_UI_WINDOW) eventBus.emit(EVENTS.ONEKEY.CLOSE_UI_WINDOW)
  })
  sdk.on(DEVICE.CONNECT, ({device}) => eventBus.emit(EVENTS.ONEKEY.CONNECT, device))
  sdk.on(DEVICE.DISCONNECT, ({device}) => eventBus.emit(EVENTS.ONEKEY.DISCONNECT, device))
  return sdk
}

async function receivePin({pin = '', switchOnDevice}: {pin?: string; switchOnDevice: boolean}) {
  const sdk = await init()
  sdk.uiResponse({type: UI_RESPONSE.RECEIVE_PIN, payload: switchOnDevice ? PIN_ON_DEVICE : pin})
}

async function receivePassphrase({passphrase, switchOnDevice}: {passphrase: string; switchOnDevice: boolean}) {
  const sdk = await init()
  const payload = {value: passphrase, passphraseOnDevice: switchOnDevice, save: true}
  sdk.uiResponse({type: UI_RESPONSE.RECEIVE_PASSPHRASE, payload})
}

/** The one way to the maker's SDK: `init` gives it, started. What it asks or tells by itself goes onto the event bus. */
export const oneKeyBridge = {
  init,
  receivePin,
  receivePassphrase,
  cancel: async (connectId?: string) => (await init()).cancel(connectId),
}
