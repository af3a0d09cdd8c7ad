import {reportError} from '@/platform/crashReports'
import {isRecord} from '../isRecord'
import type {OpenedStorage} from './makeAppStorage'

type StoredKeyringState = Record<string, unknown>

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

interface FoundVault {
  /** In the DEFAULT file. */
  legacyData: StoredKeyringState | null
  keyringData: StoredKeyringState | null
  /** Otherwise it was read from the spare file. */
  isMainWhole: boolean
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
    const found = this.#find()
    try {
      this.#mend(found)
    } catch (error) {
      // A full disk keeps nobody from the keys. No save goes on before the files are mended.
      reportError(error)
    }
    return {legacyData: found.legacyData, keyringData: found.legacyData ?? found.keyringData}
  }

  /** Throws only when the stored vault is still the old one. */
  save(state: object) {
    this.#mend(this.#find())
    this.#write(state)
  }

  #find(): FoundVault {
    const {main, spare, defaults} = this.files
    try {
      const {state: legacyData, damage: legacyDamage} = read(defaults)
      if (legacyDamage) throw legacyDamage
      const {state, damage} = read(main)
      const spareState = read(spare).state
      const mark = defaults.storage.getItem(KEYRING_IS_STORED)
      if (spareState && (!state || mark === BEING_WRITTEN)) {
        return {legacyData, keyringData: spareState, isMainWhole: false}
      }
      if (!state && (damage || mark)) throw damage ?? new Error('the vault is missing')
      return {legacyData, keyringData: state, isMainWhole: true}
    } catch (error) {
      throw new UnreadableKeyringStateError(error)
    }
  }

  #mend({legacyData, keyringData, isMainWhole}: FoundVault) {
    const {storage} = this.files.defaults
    // A full disk may have kept the mark of a refused save. With it, the next start would trust the spare file, even one
    // that a kill has damaged.
    if (isMainWhole && storage.getItem(KEYRING_IS_STORED) === BEING_WRITTEN) this.#mark(true)
    if (isMainWhole) this.#mendSpare(keyringData)
    else if (keyringData) this.#restoreMain(keyringData)
    if (!legacyData) return
    this.#write(legacyData)
    storage.removeItem(KEYRING_STATE)
    storage.flushToDisk()
  }

  #write(state: object) {
    const {main, spare, defaults} = this.files
    const mark = defaults.storage.getItem(KEYRING_IS_STORED)
    const before = read(main).state
    try {
      write(spare, state)
      // A mark without any vault would keep a new wallet from starting.
      if (before) this.#mark(BEING_WRITTEN)
      write(main, state)
      this.#mark(true)
    } catch (error) {
      // There is no way back, and none is needed: the main file will be mended from the spare one.
      if (!holds(main, before)) return reportError(error)
      // Until the mark is back, the next start would trust the spare file. So it is empty meanwhile: it must hold neither
      // the refused state, nor what a kill leaves of the one before.
      this.#mendSpare(null)
      this.#mark(mark ?? undefined)
      this.#mendSpare(before)
      throw error
    }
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
