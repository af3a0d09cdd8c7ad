import {useReducer, useRef} from 'react'

export type Update<Value> = Value | ((current: Value) => Value)

function applyUpdate<Value>(update: Update<Value>, current: Value): Value {
  return update instanceof Function ? update(current) : update
}

/**
 * State that can be read at once after it was set, before the component draws again: for guards that must not let a
 * second call through. Without `shouldRedraw`, `state` shows the new value only when something else draws.
 */
export function useRefState<Value>(initial: Value) {
  // The compiler would keep the value of an earlier draw.
  'use no memo'
  const stateRef = useRef(initial)
  const [, redraw] = useReducer((isFlipped: boolean) => !isFlipped, false)

  function setRefState(update: Update<Value>, shouldRedraw = true) {
    stateRef.current = applyUpdate(update, stateRef.current)
    if (shouldRedraw) redraw()
  }

  return {state: stateRef.current, stateRef, setRefState}
}
