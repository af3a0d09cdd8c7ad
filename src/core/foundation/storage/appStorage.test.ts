/*
 * Tests the storage module with second handles to the files it uses: damaged or raw text is
 * planted through a handle, and what was written is read there, past the JSON layer. The tests
 * count on a handle and the module seeing the same entries. What the module does while it loads
 * needs another way: reset the modules, replace the platform's with `vi.doMock`, and only then
 * import the module afresh.
 */
import {beforeEach, describe, expect, it, vi} from 'vitest'
import {openFile} from '@/platform/files'
import {settings} from '@/platform/settings'
import {appStorage, keyringStorage, normalizeKeyringState, saveKeyringState} from './appStorage'
import {appJsonStore} from './atomByMMKV'
import {UnreadableKeyringStateError} from './KeyringFiles'

const defaultFile = openFile({id: 'DEFAULT'})
const keyringFile = openFile({id: 'KEYRING', encryptionKey: settings.FERNO_KEYRING_FILE_KEY})
const spareFile = openFile({id: 'KEYRING_SPARE', encryptionKey: settings.FERNO_KEYRING_FILE_KEY})

beforeEach(() => {
  spareFile.clearAll()
  defaultFile.clearAll()
  keyringFile.clearAll()
})

it('reads what is missing, empty or damaged as null', () => {
  defaultFile.set('empty', '')
  defaultFile.set('damaged', '{"a":')
  // Empty text counts as nothing before it is parsed, and the cut JSON makes `JSON.parse` throw,
  // which the adapter turns into null.
  expect(['missing', 'empty', 'damaged'].map(key => appStorage.getItem(key))).toEqual([null, null, null])
})

it('keeps the values of atoms as JSON inside JSON', () => {
  expect(appJsonStore.getItem('@AppTheme', 'light')).toBe('light')
  appJsonStore.setItem('@AppTheme', 'dark')
  expect(appJsonStore.getItem('@AppTheme', 'light')).toBe('dark')
  expect(appStorage.getItem('@AppTheme')).toBe('"dark"')
  // The atom's store makes `"dark"` of the value, quotes included, and the storage encodes that
  // text once more.
  expect(defaultFile.getString('@AppTheme')).toBe('"\\"dark\\""')
})

describe('the stored vault', () => {
  it('moves from its old place, where it wins over another copy', () => {
    appStorage.setItem('keyringState', {vault: 'old place'})
    keyringStorage.setItem('keyringState', {vault: 'new place'})
    expect(normalizeKeyringState().keyringData).toEqual({vault: 'old place'})
    expect(keyringStorage.getItem('keyringState')).toEqual({vault: 'old place'})
    expect(defaultFile.getAllKeys()).not.toContain('keyringState')
    // The second call finds nothing in the old place, so it must read the moved vault and leave it
    // as it is.
    expect(normalizeKeyringState()).toEqual({legacyData: null, keyringData: {vault: 'old place'}})
  })

  it('is absent on a new phone, and nothing is written', () => {
    expect(normalizeKeyringState()).toEqual({legacyData: null, keyringData: null})
    expect(keyringFile.getAllKeys()).toEqual([])
  })

  // The first text does not parse; the second does, but is no object. Even a good vault in the old
  // place must not replace either, and the damaged text stays in the file.
  it.each(['{"vault":"cut o', '"text"'])('is never taken for absent when it is damaged: %s', text => {
    keyringFile.set('keyringState', text)
    appStorage.setItem('keyringState', {vault: 'old place'})
    expect(normalizeKeyringState).toThrow(UnreadableKeyringStateError)
    expect(keyringFile.getString('keyringState')).toBe(text)
  })

  it('is not taken for absent when both its files suddenly look empty', () => {
    saveKeyringState({vault: 'v'})
    keyringFile.clearAll()
    spareFile.clearAll()
    // Only the default file and the memory of the running module outlast the two clears, so
    // knowledge of the vault must come from there.
    expect(normalizeKeyringState).toThrow(UnreadableKeyringStateError)
    expect(keyringFile.getAllKeys()).toEqual([])
  })

  it('is the only entry of its file after it was saved', () => {
    keyringFile.set('left over', 'x')
    saveKeyringState({vault: 'v'})
    expect(keyringFile.getAllKeys()).toEqual(['keyringState'])
  })

  it.each([
    {stored: undefined, booted: false},
    {stored: '{"vault":"v"}', booted: true},
    {stored: '{"vau', booted: true},
  ])('tells whether the wallet was set up before this run: $stored', async ({stored, booted}) => {
    if (stored) defaultFile.set('keyringState', stored)
    // `IS_BOOTED_USER` is worked out once, on import. The entry must be stored first, and the
    // module loaded anew for each row.
    vi.resetModules()
    vi.doMock('@/platform/files', async () => ({
      ...(await vi.importActual('@/platform/files')),
      openFile: ({id}: {id: string}) => (id === 'DEFAULT' ? defaultFile : keyringFile),
    }))
    expect((await import('./appStorage')).IS_BOOTED_USER).toBe(booted)
  })
})

it('starts without the key of the vault, but never with a new vault', async () => {
  keyringFile.set('keyringState', '{"vault":"v"}')
  vi.resetModules()
  vi.doMock('@/platform/files', async () => ({
    ...(await vi.importActual('@/platform/files')),
    openFile: ({id}: {id: string}) => {
      // Encrypted files are opened on first use, so this error comes when the vault is looked for,
      // and the import must survive it.
      if (id.startsWith('KEYRING')) throw new Error('wrong key')
      return defaultFile
    },
  }))
  const storage = await import('./appStorage')
  // The default file is empty here, so this answer cannot come from an old copy of the vault.
  expect(storage.IS_BOOTED_USER).toBe(true)
  // The message is compared, not the class: after the reset, the new import has an error class of
  // its own.
  expect(storage.normalizeKeyringState).toThrow('cannot be read')
})

it('keeps every file out of the backups of an iPhone, and the vault from its first start on', async () => {
  const opened = new Set<string>()
  const exclude = vi.fn(async (_path: string) => {})
  const startApp = () => {
    vi.resetModules()
    return import('./appStorage')
  }
  vi.doMock('@/platform/os', () => ({osName: () => 'ios'}))
  vi.doMock('@/platform/files', () => ({
    // `add` gives the set, which is truthy, so the call notes the id and returns the file. A file
    // thus exists from its first opening on.
    openFile: ({id}: {id: string}) => opened.add(id) && defaultFile,
    filePaths: (id: string) => ({filePath: id, fileExist: opened.has(id)}),
    iosExcludeFileFromBackup: exclude,
  }))
  const {MMKV_FILE_NAMES} = await startApp()
  expect(exclude.mock.calls.flat()).toEqual(expect.arrayContaining(['KEYRING', 'KEYRING_SPARE']))
  // Files are excluded at the start, and only those that exist by then. Marking the rest as opened
  // lets the second start reach them.
  for (const name of Object.values(MMKV_FILE_NAMES)) opened.add(name)
  await startApp()
  expect(exclude.mock.calls.flat()).toEqual(expect.arrayContaining(Object.values(MMKV_FILE_NAMES)))
})
