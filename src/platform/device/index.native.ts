import {applicationId, nativeApplicationVersion, nativeBuildVersion} from 'expo-application'
import {getLocales} from 'expo-localization'
import type {DeviceFacts} from './DeviceFacts'

export type {DeviceFacts} from './DeviceFacts'

const locales = getLocales()

export const device: DeviceFacts = {
  appVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
  applicationId: applicationId ?? '',
  locales: locales.map(locale => locale.languageTag),
  country: locales[0].regionCode,
}
