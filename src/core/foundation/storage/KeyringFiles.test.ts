/*
 * Puts KeyringFiles through kills, full disks and damaged files, and checks what the next load()
 * gives. A phone is a set of three files under random ids, so tests do not meet each other's data.
 * Faults are put in one level below the code under test, by replacing a method of a file's mmkv:
 * it throws for a full disk, or copies all three files for a kill.
 */
import {describe, expect, it, vi} from 'vitest'
import {randomUUID} from '@/platform/crypto'
import {KeyringFiles, UnreadableKeyringStateError} from './KeyringFiles'
import {makeAppStorage, type OpenedStorage} from './makeAppStorage'

/**
 * Both texts have the same length, so a write over the old one can leave a mix such as "nld" that
 * is still valid JSON.
 */
const OLD = {vault: 'old'}
const NEW = {vault: 'new'}

function newPhone(stored?: object) {
  const encrypted = () => makeAppStorage({id: randomUUID(), encryptionKey: 'key'})
  const files = {main: encrypted(), spare: encrypted(), defaults: makeAppStorage({id: randomUUID()})}
  if (stored) new KeyringFiles(files).save(stored)
  return {
    ...files,
    vault: new KeyringFiles(files),
    onDisk: () => [files.main, files.spare].map(({storage}) => storage.getItem('keyringState')),
  }
}

type Phone = ReturnType<typeof newPhone>

/** The disk as the next start finds it when the process was killed inside a write that left `remains` in the file. */
function killedInside(phone: Phone, file: 'main' | 'spare', remains: string, work: () => unknown): Phone {
  const next = newPhone()
  const copy = (from: OpenedStorage, to: OpenedStorage) => {
    for (const key of from.mmkv.getAllKeys()) to.mmkv.set(key, from.mmkv.getString(key) ?? '')
  }
  // The process is not really stopped. The copy is taken at the first write to this file that no
  // earlier stub answers, and whatever work() does after that stays on the old phone.
  const write = vi.spyOn(phone[file].mmkv, 'set').mockImplementationOnce(key => {
    for (const name of ['main', 'spare', 'defaults'] as const) copy(phone[name], next[name])
    next[file].mmkv.set(key, remains)
  })
  work()
  expect(write).toHaveBeenCalled()
  return next
}

describe.each([
  {left: 'nothing', remains: ''},
  {left: 'half a text', remains: '{"vault":"ne'},
  {left: 'a mix that still parses', remains: '{"vault":"nld"}'},
])('a kill that leaves $left', ({remains}) => {
  // A kill in the spare file leaves OLD in the main one and the mark true. A kill in the main file
  // comes after the spare one got NEW and the mark was set to BEING_WRITTEN, so NEW survives even
  // where the main file still parses.
  it.each([
    {file: 'spare', survives: OLD},
    {file: 'main', survives: NEW},
  ] as const)('in the $file file loses no vault, nor does a second one during the repair', ({file, survives}) => {
    const phone = newPhone(OLD)
    const second = killedInside(phone, file, remains, () => phone.vault.save(NEW))
    const third = killedInside(second, file, remains, () => second.vault.load())
    expect(third.vault.exists()).toBe(true)
    expect(third.vault.load().keyringData).toEqual(survives)
    expect(third.onDisk()).toEqual([survives, survives])
  })
})

it('starts as a new wallet after a kill inside the very first write', () => {
  const phone = newPhone()
  const next = killedInside(phone, 'spare', '{"boo', () => phone.vault.save(NEW))
  // A damaged spare file alone does not count: the main file and the mark are written after it, so
  // without them no vault was stored.
  expect([next.vault.exists(), next.vault.load().keyringData]).toEqual([false, null])
})

it('starts as a new wallet after a kill while the very first write is taken back from a full disk', () => {
  const {vault, main, defaults} = newPhone()
  const stop = (reason: string) => () => {
    throw new Error(reason)
  }
  vi.spyOn(main.mmkv, 'set').mockImplementationOnce(stop('disk full'))
  vi.spyOn(defaults.mmkv, 'delete').mockImplementationOnce(stop('killed'))
  expect(() => vault.save(NEW)).toThrow('killed')
  expect([vault.exists(), vault.load().keyringData]).toEqual([false, null])
})

it('loses no vault to a kill after a full disk has kept the mark of a refused save', () => {
  const phone = newPhone(OLD)
  const {vault, main, spare, defaults} = phone
  const full = () => {
    throw new Error('disk full')
  }
  const [write, mark] = [spare.mmkv.set, defaults.mmkv.set]
  vi.spyOn(main.mmkv, 'set').mockImplementationOnce(full)
  // BEING_WRITTEN gets through, but setting the mark back to true does not. The disk keeps that
  // mark beside a whole main file and an empty spare one.
  vi.spyOn(defaults.mmkv, 'set').mockImplementationOnce(mark).mockImplementationOnce(full)
  // The refused state, and then the repair once there is space again.
  vi.spyOn(spare.mmkv, 'set').mockImplementationOnce(write).mockImplementationOnce(write)
  expect(() => vault.save(NEW)).toThrow('disk full')

  // This save first sets the mark to true and refills the spare file, and is killed while writing
  // NEW there. With the old mark, load() would take the mix "nld" for the vault.
  const next = killedInside(phone, 'spare', '{"vault":"nld"}', () => vault.save(NEW))
  expect(next.vault.load().keyringData).toEqual(OLD)
})

it('loses no vault to a kill while a save is taken back from a full disk', () => {
  const phone = newPhone(OLD)
  const {set} = phone.spare.mmkv
  vi.spyOn(phone.main.mmkv, 'set').mockImplementationOnce(() => {
    throw new Error('disk full')
  })
  // NEW reaches the spare file, so the kill strikes the second write, which puts OLD back. The
  // mark is true again by then.
  vi.spyOn(phone.spare.mmkv, 'set').mockImplementationOnce(set)
  const next = killedInside(phone, 'spare', '{"vault":"nld"}', () => {
    expect(() => phone.vault.save(NEW)).toThrow('disk full')
  })
  expect(next.vault.load().keyringData).toEqual(OLD)
})

it('restores a main file that was damaged at rest, and touches nothing when both were', () => {
  const {vault, main, spare} = newPhone(OLD)
  main.mmkv.set('keyringState', 'damaged')
  expect(vault.load().keyringData).toEqual(OLD)

  for (const {mmkv} of [main, spare]) mmkv.set('keyringState', 'damaged')
  expect(() => vault.load()).toThrow(UnreadableKeyringStateError)
  expect([main, spare].map(({mmkv}) => mmkv.getString('keyringState'))).toEqual(['damaged', 'damaged'])
})

it.each([{stored: OLD}, {stored: undefined}])('keeps a state that failed to save out of both files', ({stored}) => {
  const {vault, main, onDisk} = newPhone(stored)
  vi.spyOn(main.mmkv, 'set').mockImplementationOnce(() => {
    throw new Error('disk full')
  })
  expect(() => vault.save(NEW)).toThrow('disk full')
  expect(onDisk()).toEqual([stored ?? null, stored ?? null])
  expect(vault.load().keyringData).toEqual(stored ?? null)
})

/** Every write after the given number fails, until the returned function is called. */
function fillDisk({main, spare, defaults}: Phone, writesLeft = 0) {
  const stops = [main, spare, defaults].map(({mmkv}) => {
    const {set} = mmkv
    const write = vi.spyOn(mmkv, 'set').mockImplementation((...entry) => {
      // The three files share one count, and only writes are refused: deleting and clearing still
      // work.
      if (writesLeft-- <= 0) throw new Error('disk full')
      set(...entry)
    })
    return () => write.mockRestore()
  })
  return () => {
    for (const stop of stops) stop()
  }
}

// A save writes the spare file, the mark, the main file and the mark again. With room for 0 to 2
// writes it throws and OLD stays. With 3 only the last mark is missing, so it returns and NEW
// counts, as with 4.
it.each([0, 1, 2, 3, 4])('leaves the old vault when it could not save, with room for %i writes', writes => {
  const phone = newPhone(OLD)
  const freeDisk = fillDisk(phone, writes)
  let survives = NEW
  try {
    phone.vault.save(NEW)
  } catch {
    survives = OLD
  }
  expect(phone.vault.load().keyringData).toEqual(survives)
  freeDisk()
  expect(phone.vault.load().keyringData).toEqual(survives)
  expect(phone.onDisk()).toEqual([survives, survives])
})

it('reads with a full disk what has yet to be mended or moved, and overwrites none of it', () => {
  const damaged = newPhone(OLD)
  damaged.main.mmkv.set('keyringState', 'damaged')
  const ofOldVersion = newPhone()
  ofOldVersion.defaults.storage.setItem('keyringState', OLD)
  for (const phone of [damaged, ofOldVersion]) {
    const freeDisk = fillDisk(phone)
    expect(phone.vault.load().keyringData).toEqual(OLD)
    expect(() => phone.vault.save(NEW)).toThrow('disk full')
    expect(phone.vault.load().keyringData).toEqual(OLD)
    freeDisk()
    phone.vault.save(NEW)
    expect(phone.vault.load().keyringData).toEqual(NEW)
  }
})

it('keeps the vault when a write fails after damaging the main file, also through a kill in the next save', () => {
  const phone = newPhone(OLD)
  vi.spyOn(phone.main.mmkv, 'set').mockImplementationOnce(key => {
    phone.main.mmkv.set(key, '{"vault":"ne')
    throw new Error('disk full')
  })
  // Does not throw: the main file no longer holds OLD, so there is no way back, and the spare file
  // has NEW.
  phone.vault.save(NEW)
  // The main file is restored from the spare one before that is overwritten. Otherwise this kill
  // would destroy the only copy of NEW.
  const next = killedInside(phone, 'spare', '', () => phone.vault.save({vault: 'newer'}))
  expect(next.vault.load().keyringData).toEqual(NEW)
})
