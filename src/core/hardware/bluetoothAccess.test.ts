import {expect, it, vi} from 'vitest'
import {pretendAlertAnswer} from '@/platform/alerts'
import {pretendPermissions} from '@/platform/bluetooth'
import {checkAndRequestAndroidBluetooth} from './bluetoothAccess'

const BOTH_DENIED = {BLUETOOTH_SCAN: 'denied', BLUETOOTH_CONNECT: 'denied'} as const

it.each([
  {now: {BLUETOOTH_SCAN: 'unavailable'}, onceAsked: {}, mayUse: true, alerts: 0},
  {now: BOTH_DENIED, onceAsked: {BLUETOOTH_SCAN: 'granted', BLUETOOTH_CONNECT: 'granted'}, mayUse: true, alerts: 0},
  {now: BOTH_DENIED, onceAsked: {BLUETOOTH_SCAN: 'granted', BLUETOOTH_CONNECT: 'blocked'}, mayUse: false, alerts: 1},
  {now: {BLUETOOTH_SCAN: 'denied'}, onceAsked: {}, mayUse: false, alerts: 1},
  {now: {BLUETOOTH_SCAN: 'denied'}, onceAsked: {BLUETOOTH_SCAN: 'blocked'}, mayUse: false, alerts: 0},
] as const)('from $now and the answer $onceAsked', async ({now, onceAsked, mayUse, alerts}) => {
  const alert = vi.fn(() => false)
  pretendAlertAnswer(alert)
  pretendPermissions(now, onceAsked)
  expect(await checkAndRequestAndroidBluetooth()).toBe(mayUse)
  expect(alert).toHaveBeenCalledTimes(alerts)
})
