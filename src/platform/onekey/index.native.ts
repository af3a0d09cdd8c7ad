import {provideBuffer} from '../buffer'
import type {OneKeySdk} from './OneKeySdk'

export async function loadOneKey(): Promise<OneKeySdk> {
  await provideBuffer()
  return (await import('@onekeyfe/hd-ble-sdk')).default
}
