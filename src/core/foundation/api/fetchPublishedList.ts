import {settings} from '@/platform/settings'
import {fetchBody} from './fetchBody'

export type PublishedList =
  'bridge_dapp_chains.json' | 'fake_mm_dapps.json' | 'supported_chains.json' | 'swap_dapp_chains.json'

/** Downloads one of the JSON lists that are published beside the remote API. Anything but a list fails. */
export async function fetchPublishedList(fileName: PublishedList): Promise<unknown[]> {
  const list = await fetchBody(`${settings.FERNO_STATIC_URL}/${fileName}`, {method: 'GET'})
  if (!Array.isArray(list)) throw new Error(`${fileName} is not a list`)
  return list
}
