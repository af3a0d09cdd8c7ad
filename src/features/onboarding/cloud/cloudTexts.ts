import {osName} from '@/platform/os'

const CLOUDS = {
  ios: {
    name: 'iCloud',
    otherPhone: 'Android',
    backupKey: 'page.newAddress.seedPhrase.icloudBackup',
    uploadingKey: 'page.newAddress.seedPhrase.backupUploadToICloud',
    successKey: 'page.newAddress.seedPhrase.backupSuccessICloud',
  },
  android: {
    name: 'Google Drive',
    otherPhone: 'iPhone',
    backupKey: 'page.newAddress.seedPhrase.googleDriveBackup',
    uploadingKey: 'page.newAddress.seedPhrase.backupUploadToGDrive',
    successKey: 'page.newAddress.seedPhrase.backupSuccessGDrive',
  },
} as const

/** The name of this phone's cloud, and the texts that hold it. */
export function cloudTexts() {
  return CLOUDS[osName()]
}
