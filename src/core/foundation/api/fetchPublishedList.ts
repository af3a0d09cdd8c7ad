import {settings} from '@/platform/settings'
import {fetchBody} from './fetchBody'

/** Downloads one of the JSON lists that are published beside the remote API. Anything but a list fails. */
export async function fetchPublishedList(fileName: string): Promise<unknown[]> {
  const list = await fetchBody(`${settings.FERNO_STATIC_URL}/${fileName}`, {method: 'GET'})
  if (!Array.isArray(list)) throw new Error(`${fileName} is not a list`)
  return list
}
