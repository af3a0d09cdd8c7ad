import {atom} from 'jotai'

/** Whether a sheet of the settings is open. When the lock takes the screen away, the sheet does not come back with it. */
export function visibilityAtom() {
  const isVisible = atom(false)
  isVisible.onMount = setVisible => () => setVisible(false)
  return isVisible
}
