import {settings} from '@/platform/settings'
import {version} from '../../../package.json'
import type {DeviceFacts} from './DeviceFacts'

export type {DeviceFacts} from './DeviceFacts'

export const device: DeviceFacts = {
  appVersion: version,
  buildNumber: '0',
  applicationId: settings.FERNO_ANDROID_APPLICATION_ID,
  locales: [...navigator.languages],
  country: new Intl.Locale(navigator.language).region ?? null,
}
