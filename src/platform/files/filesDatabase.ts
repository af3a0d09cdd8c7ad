import type {Entries} from './memoryFile'

const STORE = 'entries'

export interface FilesDatabase {
  entriesOf(file: string): Entries
  /** Writes the entry as it is now in memory, or deletes it. */
  save(file: string, key: string): void
}

/**
 * Reads all files into memory. What changes in one turn is written in one transaction, and transactions keep their
 * order. An entry that could not be written is tried again with the next change.
 */
export async function connectDatabase(failed: (error: Error) => void): Promise<FilesDatabase> {
  const database = await open()
  const files = await readFiles(database)
  let unsaved = new Map<string, [file: string, key: string]>()

  const entriesOf = (file: string) => {
    const entries = files.get(file) ?? new Map()
    files.set(file, entries)
    return entries
  }

  const write = () => {
    const batch = unsaved
    unsaved = new Map()
    const fail = (reason: unknown) => {
      unsaved = new Map([...batch, ...unsaved])
      failed(new Error(`Could not save: ${[...new Set([...batch.values()].map(([file]) => file))]}`, {cause: reason}))
    }
    try {
      const transaction = database.transaction(STORE, 'readwrite')
      transaction.onabort = () => fail(transaction.error)
      const store = transaction.objectStore(STORE)
      for (const entry of batch.values()) {
        const value = entriesOf(entry[0]).get(entry[1])
        if (value === undefined) store.delete(entry)
        else store.put(value, entry)
      }
      // Without this a page that closes now could take the transaction with it.
      transaction.commit()
    } catch (reason) {
      fail(reason)
    }
  }

  let scheduled = false
  const save = (file: string, key: string) => {
    unsaved.set(JSON.stringify([file, key]), [file, key])
    if (scheduled) return
    scheduled = true
    queueMicrotask(() => {
      scheduled = false
      write()
    })
  }

  return {entriesOf, save}
}

function open(): Promise<IDBDatabase> {
  const request = indexedDB.open('ferno-files', 1)
  request.onupgradeneeded = () => request.result.createObjectStore(STORE)
  return settled(request)
}

async function readFiles(database: IDBDatabase): Promise<Map<string, Entries>> {
  const store = database.transaction(STORE).objectStore(STORE)
  const [keys, values] = await Promise.all([settled(store.getAllKeys()), settled(store.getAll())])
  const files = new Map<string, Entries>()
  keys.forEach((entry, index) => {
    const [file, key] = entry as [string, string]
    files.set(file, (files.get(file) ?? new Map()).set(key, values[index]))
  })
  return files
}

function settled<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}
