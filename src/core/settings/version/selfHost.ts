/** What the maker's own download host publishes of each release. */
import {fetchBody, HttpError} from '@/core/foundation/api/fetchBody'
import {BUILD_CHANNEL, type BuildChannel} from '@/core/foundation/config/buildFlags'
import {isRecord} from '@/core/foundation/isRecord'
import {osName} from '@/platform/os'
import {settings} from '@/platform/settings'
import {LOOKUP_TIMEOUT} from './storeListing'

/** Regression builds have a folder of their own. */
export function selfHostBase(channel: BuildChannel = BUILD_CHANNEL): string {
  const testFolder = osName() === 'ios' ? 'wallet-mobile-pretest' : 'wallet-mobile-reg'
  return `${settings.FERNO_DOWNLOAD_HOST_URL}/downloads/${channel === 'selfhost-reg' ? testFolder : 'wallet-mobile'}`
}

/** Empty when it cannot be read. */
export async function fetchVersionFile(): Promise<{version?: string}> {
  const file = await fetchPlatformFile(selfHostBase(), 'version.json').catch(() => undefined)
  return isRecord(file) && typeof file.version === 'string' ? {version: file.version} : {}
}

/** Markdown; empty when there is none or it cannot be read. A regression build falls back to the public notes. */
export async function fetchReleaseNotes(version: string, channel: BuildChannel = BUILD_CHANNEL): Promise<string> {
  for (const base of new Set([selfHostBase(channel), selfHostBase('selfhost')])) {
    try {
      const notes = await fetchPlatformFile(base, `${version}.md`)
      return typeof notes === 'string' ? notes : ''
    } catch (error) {
      const isMissing = error instanceof HttpError && error.kind === 'status'
      if (!isMissing) break
    }
  }
  return ''
}

function fetchPlatformFile(base: string, name: string) {
  return fetchBody(`${base}/${osName()}/${name}`, {method: 'GET'}, {timeout: LOOKUP_TIMEOUT})
}
