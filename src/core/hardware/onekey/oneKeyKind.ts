import {atom} from 'jotai'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {ConnectionStatus, DeviceKind} from '../DeviceKind'
import {apiOneKey} from './apiOneKey'
import {hintForOneKeyFailure} from './oneKeyErrors'

const oneKeyStatusAtom = atom<ConnectionStatus>('CONNECTED')

export const ONEKEY: DeviceKind = {
  type: KEYRING_TYPE.OneKeyKeyring,
  brandName: KEYRING_TYPE.OneKeyKeyring,
  name: 'OneKey',
  hdType: 'onekey',
  connectSheet: 'CONNECT_ONEKEY',
  settingSheet: 'SETTING_ONEKEY',
  addresses: apiOneKey,
  link: {statusAtom: oneKeyStatusAtom, isConnected: apiOneKey.isConnected, connect: apiOneKey.fixConnectId},
  hintFor: hintForOneKeyFailure,
}
