import {atom} from 'jotai'
import {keyringService} from '@/core/container'

/** Whether a dialog shows. Locking the wallet closes it: it would stay above the unlock screen. */
export function dialogVisibleAtom() {
  const visibleAtom = atom(false)
  visibleAtom.onMount = setVisible => {
    const hide = () => setVisible(false)
    keyringService.on('lock', hide)
    return () => keyringService.off('lock', hide)
  }
  return visibleAtom
}
