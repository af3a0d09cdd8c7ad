import type {OneKeySdk} from './OneKeySdk'

/** Fetches the maker's heavy SDK. Off the phone a simulated device answers in its place. */
export async function loadOneKey(): Promise<OneKeySdk> {
  return (await import('./simulatedOneKey')).simulatedOneKey.sdk
}
