/*
 * Builds the user agent text of a browser tab: desktop mode gets the Linux desktop text whatever
 * the phone is, mobile mode the text that fits the phone's system, and both end in the app's own
 * part.
 */
import {APP_UA_PARIALS} from '@/core/foundation/config/constants'
import {osName} from '@/platform/os'

const USER_AGENT = {
  IOS: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1',
  ANDROID:
    'Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/137.0.0.0 Mobile Safari/537.36',
}
const DESKTOP_MODE_UA =
  'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/137.0.0.0 Safari/537.36'

/** What a tab of the browser tells sites about itself. */
export function userAgentOfTab(contentMode: 'mobile' | 'desktop'): string {
  // Any system other than Android gets the iPhone text.
  const phone = osName() === 'android' ? USER_AGENT.ANDROID : USER_AGENT.IOS
  return `${contentMode === 'desktop' ? DESKTOP_MODE_UA : phone} ${APP_UA_PARIALS.UA_FULL_NAME}`
}
