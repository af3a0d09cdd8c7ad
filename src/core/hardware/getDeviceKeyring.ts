import {getKeyring} from '@/core/keyring/apis/apiKeyring'
import type {DeviceKeyring} from './keyring/DeviceKeyring'

/** The wallet's one keyring of a kind of device. It is made when there is none, and is another object after each unlock. */
export async function getDeviceKeyring<Kind extends DeviceKeyring>(keyringClass: {
  type: string
  new (): Kind
}): Promise<Kind> {
  const keyring = await getKeyring(keyringClass.type)
  if (!(keyring instanceof keyringClass)) throw new Error(`The keyring "${keyringClass.type}" is of another class`)
  return keyring
}
