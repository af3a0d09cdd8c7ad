import {bytesToHex} from '@noble/hashes/utils.js'
import {analytics} from '@/platform/analytics'
import {randomBytes} from '@/platform/crypto'
import {osName} from '@/platform/os'
import {secureFetch} from '@/platform/secureFetch'
import {settings} from '@/platform/settings'
import {withinTime} from '../api/fetchBody'
import {BUILD_CHANNEL} from '../config/buildFlags'
import {APP_VERSIONS} from '../config/constants'

interface AnalyticsEvent {
  category: string
  action?: string
  label?: string
  value?: number
  transport?: string
}

interface InstallIdStore {
  getPreference(key: 'extensionId'): string | undefined | null
  setPreference(update: {extensionId: string}): void
}

let installId = ''

/**
 * Takes the random id of this installation from the preferences, or makes it there on the first start. The service
 * container calls this once, before anybody can send an event.
 */
export function initAnalytics(preferences: InstallIdStore) {
  installId = preferences.getPreference('extensionId') || ''
  if (installId) return
  installId = randomId()
  preferences.setPreference({extensionId: installId})
}

/** One event to the analytics SDK and to the tracking endpoint. Its failures reach nobody. */
export async function matomoRequestEvent(event: AnalyticsEvent): Promise<void> {
  const {category, action, label, value, transport} = event
  if (!category) return
  const parameters = {e_c: category, e_a: action, e_n: label, e_v: value && String(value), e_i: transport}
  await Promise.allSettled([analytics.logEvent(category.trim().replace(/\s+/g, '_'), {...event}), track(parameters)])
}

export async function matomoLogScreenView({name}: {name: string}): Promise<void> {
  await track({action_name: `Screen / ${name}`}).catch(() => {})
}

async function track(parameters: Record<string, string | number | undefined>) {
  if (!settings.FERNO_MATOMO_URL) return
  const query = new URLSearchParams(fixedParameters())
  for (const [key, value] of Object.entries(parameters)) if (value) query.append(key, String(value))
  await withinTime({}, signal => secureFetch(`${settings.FERNO_MATOMO_URL}?${query}`, {method: 'POST', signal}))
}

function fixedParameters(): Record<string, string> {
  const now = new Date()
  return {
    idsite: settings.FERNO_MATOMO_SITE_ID,
    rec: '1',
    _id: installId,
    rand: randomId(),
    ca: '1',
    h: String(now.getUTCHours()),
    m: String(now.getUTCMinutes()),
    s: String(now.getUTCSeconds()),
    cookie: '0',
    send_image: '0',
    dimension1: APP_VERSIONS.fromJs,
    dimension2: BUILD_CHANNEL,
    dimension3: osName(),
  }
}

/** 16 hexadecimal digits. */
function randomId(): string {
  return bytesToHex(randomBytes(8))
}
