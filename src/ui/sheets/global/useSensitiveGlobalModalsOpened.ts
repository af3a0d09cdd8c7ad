/*
 * Keeps the ids of sheets that must not be captured in one atom, which plain functions change and
 * components watch.
 */
import {atom, getDefaultStore, useAtomValue} from 'jotai'

const openedSensitiveGlobalModalsAtom = atom<Readonly<Record<string, true>>>({})

/**
 * The hook sees these changes only where no jotai Provider supplies another store.
 */
const store = getDefaultStore()

export function markAtSensitiveModal(id: string) {
  store.set(openedSensitiveGlobalModalsAtom, opened => ({...opened, [id]: true}))
}

/**
 * Marks are not counted: one removal clears an id however often it was marked, so scenes that
 * overlap need different ids.
 */
export function removeAtSensitiveModal(id: string) {
  store.set(openedSensitiveGlobalModalsAtom, ({[id]: _, ...opened}) => opened)
}

/** Whether a sheet is open that must not be captured. */
export function useSensitiveGlobalModalsOpened() {
  const opened = useAtomValue(openedSensitiveGlobalModalsAtom)
  return {anySensitiveModalOpened: Object.keys(opened).length > 0, markAtSensitiveModal, removeAtSensitiveModal}
}
