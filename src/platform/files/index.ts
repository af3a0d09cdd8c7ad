import type {FileOptions, KeyValueFile} from './KeyValueFile'

export type {FileOptions, KeyValueFile} from './KeyValueFile'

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
