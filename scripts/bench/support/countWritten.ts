import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {openFile} from '@/platform/files'

const {KEYRING: _, KEYRING_SPARE: _spare, KEYCHAIN: _keychain, CREDENTIAL: _credential, ...PLAIN} = MMKV_FILE_NAMES

/** The characters that a piece of work writes into the app's plain key-value files, names included. */
export async function countWritten(work: () => unknown): Promise<number> {
  const {set} = Map.prototype
  const files = new Set<unknown>()
  let count = 0
  // In Node.js a file is a map of its entries. Each is recognised by an entry that only this function makes.
  Map.prototype.set = function (key, value) {
    if (key === MARK) files.add(this)
    else if (files.has(this)) count += String(key).length + String(value).length
    return set.call(this, key, value)
  }
  try {
    for (const id of Object.values(PLAIN)) openFile({id}).set(MARK, '')
    await work()
    return count
  } finally {
    Map.prototype.set = set
    for (const id of Object.values(PLAIN)) openFile({id}).delete(MARK)
  }
}

const MARK = 'counted'
