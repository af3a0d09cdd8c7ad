import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {openFile} from '@/platform/files'

const file = openFile({id: MMKV_FILE_NAMES.CEXID})

/** The exchange whose deposit address the person said this to be. */
export function getCexId(address: string): string | undefined {
  return file.getString(address.toLowerCase())
}

export function setCexId(address: string, cexId: string) {
  if (cexId) file.set(address.toLowerCase(), cexId)
}

export function removeCexId(address: string) {
  file.delete(address.toLowerCase())
}
