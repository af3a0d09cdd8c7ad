import {clearFile, type FileOptions, type KeyValueFile, openFile} from '@/platform/files'
import {writeAllNow, writeNow} from './dueWrites'
import {reportingFirstFailure} from './failingWrites'
import type {AppStorage, StorageAdapter} from './StorageAdapter'

export interface OpenedStorage {
  storage: AppStorage
  /** The same for those who have no business compacting the file. */
  methods: StorageAdapter
  /** The file itself, for direct calls. */
  mmkv: KeyValueFile
}

export function makeAppStorage(options: FileOptions): OpenedStorage {
  const mmkv = options.encryptionKey ? openOnFirstUse(options) : openFile(options)
  const storage: AppStorage = {
    getItem(key) {
      writeNow(storage, key)
      return readJson(mmkv, key)
    },
    setItem(key, value) {
      writeNow(storage, key)
      const text = JSON.stringify(value)
      if (text === undefined) mmkv.delete(key)
      else mmkv.set(key, text)
    },
    removeItem(key) {
      writeNow(storage, key)
      mmkv.delete(key)
    },
    getAllKeys() {
      writeAllNow(storage)
      return mmkv.getAllKeys()
    },
    clearAll() {
      writeAllNow(storage)
      mmkv.clearAll()
    },
    flushToDisk: () => mmkv.trim(),
  }
  return {storage, methods: storage, mmkv}
}

/** For what can be had again: whoever keeps it, or throws it away, goes on when the disk is full. */
export function openCache(options: FileOptions): KeyValueFile {
  const file = openOnFirstUse(options)
  const attempt = reportingFirstFailure({cache: options.id})
  return {
    ...file,
    set: (key, value) => void attempt(() => file.set(key, value)),
    delete: key => void attempt(() => file.delete(key)),
  }
}

/** For what the start does not read. A wrong key must not keep the app from starting and telling about it. */
function openOnFirstUse(options: FileOptions): KeyValueFile {
  let opened: KeyValueFile | undefined
  const file = () => {
    opened ??= openFile(options)
    return opened
  }
  return {
    getString: key => file().getString(key),
    getNumber: key => file().getNumber(key),
    set: (key, value) => file().set(key, value),
    delete: key => file().delete(key),
    getAllKeys: () => file().getAllKeys(),
    clearAll: () => clearFile(options),
    trim: () => file().trim(),
  }
}

function readJson(file: KeyValueFile, key: string) {
  try {
    const text = file.getString(key)
    return text ? JSON.parse(text) : null
  } catch {
    return null
  }
}
