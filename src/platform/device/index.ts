import type {DeviceFacts} from './DeviceFacts'

export type {DeviceFacts} from './DeviceFacts'

export const device: DeviceFacts = {
  appVersion: '0.0.0',
  buildNumber: '0',
  applicationId: 'app.ferno.test',
  locales: ['en-US'],
  country: null,
}
