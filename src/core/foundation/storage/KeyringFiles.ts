import {reportError} from '@/platform/crashReports'
import {isRecord} from '../isRecord'
import type {OpenedStorage} from './makeAppStorage'

export type StoredKeyringState = Record<string, unknown>

/** The only key of both encrypted files. Old versions kept it in the DEFAULT file. */
const KEYRING_STATE = 'keyringState'

/**
 * In the DEFAULT file, because a phone's encrypted file does not tell when it is damaged: it looks empty, or holds a
 * mix of two states. True once a vault was stored, and `BEING_WRITTEN` while the main file is written.
 */
const KEYRING_IS_STORED = '@keyringIsStored'
const BEING_WRITTEN = 'being written'

/** The stored vault exists but cannot be read. Nothing may be written over it: it may still be rescued. */
export class UnreadableKeyringStateError extends Error {
  override name = 'UnreadableKeyringStateError'

  constructor(cause: unknown) {
    super('The stored wallet data cannot be read. It was left untouched.', {cause})
  }
}

interface Files {
  main: OpenedStorage
  spare: OpenedStorage
  defaults: OpenedStorage
}

/**
 * The vault on the disk. A phone overwrites the only value of a file in place, so a kill during the write destroys
 * it. Two files are therefore written in turn, the spare one first: at every moment one of them is whole.
 */
export class KeyringFiles {
  constructor(private readonly files: Files) {}

  /** Whether a vault was stored, readable or not. Opens all the files. */
  exists(): boolean {
    const {main, spare, defaults} = this.files
    const found = [read(main), read(defaults)]
    return Boolean(read(spare).state) || found.some(({state, damage}) => state || damage)
  }

  /** Mends either file from the other. The vault of an old version moves into them and replaces any other. */
  load(): {legacyData: StoredKeyringState | null; keyringData: StoredKeyringState | null} {
    try {
      const {defaults} = this.files
      const {state: legacyData, damage} = read(defaults)
      if (damage) throw damage
      const keyringData = this.#mend()
      if (!legacyData) return {legacyData, keyringData}

      this.save(legacyData)
      defaults.storage.removeItem(KEYRING_STATE)
      defaults.storage.flushToDisk()
      return {legacyData, keyringData: legacyData}
    } catch (error) {
      throw new UnreadableKeyringStateError(error)
    }
  }

  /** Throws only when the stored vault is still the old one. */
  save(state: object) {
    const {main, spare, defaults} = this.files
    // The spare file must not be overwritten while it is the only whole one.
    if (defaults.storage.getItem(KEYRING_IS_STORED) === BEING_WRITTEN) this.#mend()
    const mark = defaults.storage.getItem(KEYRING_IS_STORED)
    const before = read(main).state
    write(spare, state)
    try {
      this.#mark(BEING_WRITTEN)
      write(main, state)
      this.#mark(true)
    } catch (error) {
      // There is no way back, and none is needed: the main file will be mended from the spare one.
      if (!holds(main, before)) return reportError(error)
      this.#mark(mark ?? undefined)
      this.#mendSpare(before)
      throw error
    }
  }

  #mend(): StoredKeyringState | null {
    const {state, damage} = read(this.files.main)
    const spareState = read(this.files.spare).state
    const mark = this.files.defaults.storage.getItem(KEYRING_IS_STORED)
    if (spareState && (!state || mark === BEING_WRITTEN)) {
      this.#restoreMain(spareState)
      return spareState
    }
    if (!state && (damage || mark)) throw damage ?? new Error('the vault is missing')
    this.#mendSpare(state)
    return state
  }

  #restoreMain(state: StoredKeyringState) {
    this.#mark(BEING_WRITTEN)
    this.files.main.storage.clearAll()
    write(this.files.main, state)
    this.#mark(true)
  }

  /** The main file is whole, so the wallet goes on when this fails: the next save writes the spare file anew. */
  #mendSpare(state: StoredKeyringState | null) {
    const {spare} = this.files
    if (holds(spare, state)) return
    try {
      spare.storage.clearAll()
      if (state) write(spare, state)
    } catch (error) {
      reportError(error)
    }
  }

  #mark(value: unknown) {
    this.files.defaults.storage.setItem(KEYRING_IS_STORED, value)
  }
}

/** `damage` tells why a file that is not empty gave no state. */
function read({mmkv}: OpenedStorage): {state: StoredKeyringState | null; damage?: unknown} {
  try {
    const text = mmkv.getString(KEYRING_STATE)
    const state: unknown = text ? JSON.parse(text) : null
    if (state !== null && !isRecord(state)) throw new Error(`${KEYRING_STATE} is not a record`)
    return {state}
  } catch (damage) {
    return {state: null, damage}
  }
}

function holds(file: OpenedStorage, state: StoredKeyringState | null): boolean {
  const found = read(file)
  return !found.damage && JSON.stringify(found.state) === JSON.stringify(state)
}

function write({storage, mmkv}: OpenedStorage, state: object) {
  storage.setItem(KEYRING_STATE, state)
  for (const key of mmkv.getAllKeys()) if (key !== KEYRING_STATE) storage.removeItem(key)
}
