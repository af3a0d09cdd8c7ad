import {type NativeModule, requireNativeModule} from 'expo'

type Events = {
  onScreenCaptureChanged(event: {isBeingCaptured: boolean}): void
  onScreenshot(): void
}

/** The app's own native module, in modules/ferno-helper. Events, captures and backups are known to iOS only. */
declare class NativeHelper extends NativeModule<Events> {
  exit(): void
  setScreenProtected(on: boolean): Promise<void>
  isBeingCaptured(): boolean
  excludeFileFromBackup(path: string): Promise<void>
  /** The path is one inside the app's iCloud container. Rejects when waiting is of no use, as with a full account. */
  isUploadedToICloud(path: string): Promise<boolean>
  /** The files that iCloud knows in a folder of that container, also those of other devices. Null without an answer. */
  listICloudFolder(path: string): Promise<string[] | null>
}

export const nativeHelper = requireNativeModule<NativeHelper>('FernoHelper')
