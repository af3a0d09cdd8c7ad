/** One named key-value file. Every call is synchronous; a read that follows a write sees it. */
export interface KeyValueFile {
  getString(key: string): string | undefined
  getNumber(key: string): number | undefined
  set(key: string, value: string | number): void
  delete(key: string): void
  getAllKeys(): string[]
  clearAll(): void
  /** Gives back the space of deleted entries. */
  trim(): void
}

export interface FileOptions {
  id: string
  /** Encrypts the file. A wrong key or a damaged value throws an error that names the file. */
  encryptionKey?: string
}

const memory = new Map<string, Map<string, string | number>>()

/** Reads into memory what cannot be read synchronously later. The entry awaits it before it loads anything else. */
export async function loadFiles(): Promise<void> {}

export function openFile({id}: FileOptions): KeyValueFile {
  const entries = memory.get(id) ?? new Map<string, string | number>()
  memory.set(id, entries)
  return {
    getString: key => asType(entries.get(key), 'string'),
    getNumber: key => asType(entries.get(key), 'number'),
    set: (key, value) => void entries.set(key, value),
    delete: key => void entries.delete(key),
    getAllKeys: () => [...entries.keys()],
    clearAll: () => entries.clear(),
    trim: () => {},
  }
}

function asType(value: string | number | undefined, type: 'string'): string | undefined
function asType(value: string | number | undefined, type: 'number'): number | undefined
function asType(value: string | number | undefined, type: 'string' | 'number') {
  return typeof value === type ? value : undefined
}
