import type {RefObject} from 'react'

type InputRef = RefObject<{blur: () => void} | null>

/** For presses beside the inputs: `onTouchInputAway` takes the focus from all of them, which closes the keyboard. */
export function useInputBlurOnTouchaway(inputs: InputRef | readonly InputRef[]) {
  function onTouchInputAway() {
    for (const input of 'current' in inputs ? [inputs] : inputs) input.current?.blur()
  }
  return {onTouchInputAway}
}
