import {fetchBody} from '@/core/foundation/api/fetchBody'
import {PROD_APPLICATION_ID} from '@/core/foundation/config/constants'
import {isRecord} from '@/core/foundation/isRecord'
import {osName} from '@/platform/os'
import {settings} from '@/platform/settings'

export const LOOKUP_TIMEOUT = 10_000

/** Google Play has no interface for this. Its page holds the version in the data of a script. */
const PLAY_VERSION = /\[\[\["(\d+\.\d[\w.+-]*)"\]\]/

interface StoreListing {
  version: string
  /** The app's page in the store. */
  url?: string
}

/** What this phone's store offers. Rejects when the store does not tell, or not in time. */
export function lookUpStoreListing(): Promise<StoreListing> {
  return osName() === 'ios' ? askAppStore() : askPlayStore()
}

async function askAppStore(): Promise<StoreListing> {
  const answer = await ask(`${settings.FERNO_IOS_STORE_LOOKUP_URL}?bundleId=${PROD_APPLICATION_ID}&country=us`)
  const app: unknown = isRecord(answer) && Array.isArray(answer.results) ? answer.results[0] : undefined
  if (!isRecord(app) || typeof app.version !== 'string') throw new Error('the App Store does not list the app')
  return {version: app.version, url: typeof app.trackViewUrl === 'string' ? app.trackViewUrl : undefined}
}

async function askPlayStore(): Promise<StoreListing> {
  const url = `${settings.FERNO_ANDROID_STORE_LOOKUP_URL}?id=${PROD_APPLICATION_ID}`
  const page = await ask(`${url}&hl=en&gl=us`)
  const version = typeof page === 'string' ? PLAY_VERSION.exec(page)?.[1] : undefined
  if (!version) throw new Error('the page on Google Play names no version')
  return {version, url}
}

function ask(url: string) {
  return fetchBody(url, {method: 'GET'}, {timeout: LOOKUP_TIMEOUT})
}
