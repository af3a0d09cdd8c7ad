/*
 * Checks the files against the browser's localStorage and IndexedDB: damaged encrypted values must
 * be refused, and failed saves must be reported. The files are loaded once for all tests.
 */
import {afterEach, beforeAll, expect, it, vi} from 'vitest'
import {loadFiles, onFilesError, openFile} from '@/platform/files'

beforeAll(async () => {
  // A page that is busy with its start hears that the time is up before it hears that it has the files.
  vi.stubGlobal('setTimeout', (end: (value: unknown) => void, _ms: number, value: unknown) => end(value))
  // With the stub both waits run out at once, so loading gets through only by the lock query that
  // follows a wait.
  await loadFiles()
  vi.unstubAllGlobals()
})
afterEach(() => vi.restoreAllMocks())

it('shows a damaged or moved value as an error, not as an absent one', () => {
  const open = () => openFile({id: 'damaged', encryptionKey: 'key'})
  open().set('state', 'value')
  open().set('other', 'value')
  const place = 'ferno.file.damaged.state'
  const stored = localStorage.getItem(place) ?? ''
  // The last one is intact but was encrypted for the key other, so only its binding to the place
  // gives it away.
  for (const damage of [stored.slice(0, -8), 'garbage', '', localStorage.getItem('ferno.file.damaged.other') ?? '']) {
    localStorage.setItem(place, damage)
    // Opening alone must throw, since it reads every entry.
    expect(open, damage).toThrow('damaged')
  }
  localStorage.setItem(place, stored)
  expect(open().getString('state')).toBe('value')
})

it('tells that a file could not be saved, and saves its entries with the next change', async () => {
  const errors: string[] = []
  const stop = onFilesError(error => errors.push(error.message))

  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  expect(() => openFile({id: 'vault', encryptionKey: 'key'}).set('state', 'value')).toThrow('vault')
  expect(errors).toEqual(['Could not save: vault'])

  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  // A plain file is written after the call returns, so only the listener hears of this failure.
  openFile({id: 'history'}).set('first', 'a')
  await vi.waitFor(() => expect(errors).toEqual(['Could not save: vault', 'Could not save: history']))
  put.mockRestore()
  // The failed batch is kept, so this one change must write both entries.
  openFile({id: 'history'}).set('second', 'b')
  await vi.waitFor(async () => expect(await savedEntries('history')).toEqual({first: 'a', second: 'b'}))
  stop()
})

async function savedEntries(file: string) {
  // A new connection reads what IndexedDB holds, not the entries that the open file has in memory.
  const {connectDatabase} = await import('./filesDatabase')
  return Object.fromEntries((await connectDatabase(() => {})).entriesOf(file))
}
