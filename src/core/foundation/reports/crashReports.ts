import {startCrashReports} from '@/platform/crashReports'
import {settings} from '@/platform/settings'
import {getSentryEnv, SENTRY_DEBUG} from '../config/buildFlags'
import {APP_VERSIONS} from '../config/constants'

/** Called once, by the start of the app. */
export function initSentry() {
  startCrashReports({
    dsn: settings.FERNO_SENTRY_DSN,
    release: APP_VERSIONS.forSentry,
    environment: getSentryEnv(),
    debug: SENTRY_DEBUG,
    tracesSampleRate: 0.2,
    profilesSampleRate: 1,
    ignoreErrors: [
      'Missing or invalid topic field',
      'Non-Error exception captured',
      `WebSocket connection failed for URL: ${settings.FERNO_WALLETCONNECT_RELAY_URL}`,
    ],
  })
}
