import {useAtom, type WritableAtom} from 'jotai'
import {useRef} from 'react'
import {applyUpdate, type Update} from './useRefState'

/** An atom whose new value can be read from `stateRef` at once after it was set here. */
export function useAtomRefState<Value>(atom: WritableAtom<Value, [Update<Awaited<Value>>], unknown>) {
  const [atomState, setAtom] = useAtom(atom)
  const stateRef = useRef(atomState)

  function setAtomRefState(update: Update<Awaited<Value>>) {
    stateRef.current = applyUpdate(update, stateRef.current)
    setAtom(update)
  }

  return {atomState, stateRef, setAtomRefState}
}
