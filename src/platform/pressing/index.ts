import type {ReactNode} from 'react'
import type {GestureResponderEvent, PressableProps} from 'react-native'

/** Properties that let a key press the element that has the focus. A phone's system sees to that itself. */
export function pressedByKey(_key: ' ' | 'Enter'): object {
  return {}
}

/** Properties that let the arrow keys move a slider. To its first and last value the steps are endless. */
export function movedByKeys(_move: (steps: number) => void): object {
  return {}
}

/** Inside a pressable element, makes its `hitSlop` count. On a phone it does so by itself. */
export function HitArea(_: Pick<PressableProps, 'hitSlop'>): ReactNode {
  return null
}

/** Spread on a view, they let its buttons be pressed while a text field keeps the focus. On a phone it keeps it anyway. */
export const keepsFieldFocus: object = {}

/** Whether a press that a view hears was meant for a text field inside it. On a phone the field keeps its presses. */
export function isPressOfField(_event: GestureResponderEvent): boolean {
  return false
}
