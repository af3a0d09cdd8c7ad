/*
 * Hands the app's exit over to the native helper module.
 */
import {nativeHelper} from '../nativeHelper/nativeHelper'

export function exitApp(): void {
  nativeHelper.exit()
}
