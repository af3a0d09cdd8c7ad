import {createElement, type KeyboardEvent, type MouseEvent, type ReactNode} from 'react'
import type {GestureResponderEvent, PressableProps} from 'react-native'

/** A browser presses only real buttons and links by key, not what merely has such a role. */
export function pressedByKey(key: ' ' | 'Enter'): object {
  return {
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      if (event.key !== key || event.target !== event.currentTarget) return
      // Space would scroll the page.
      event.preventDefault()
      if (!event.repeat) event.currentTarget.click()
    },
  }
}

const STEPS: Partial<Record<string, number>> = {
  ...{ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1},
  ...{PageUp: 10, PageDown: -10, Home: Number.NEGATIVE_INFINITY, End: Number.POSITIVE_INFINITY},
}

/** A browser moves only its own sliders by key. */
export function movedByKeys(move: (steps: number) => void): object {
  return {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const steps = STEPS[event.key]
      if (!steps) return
      // These keys would scroll the page.
      event.preventDefault()
      move(steps)
    },
  }
}

/** A browser knows no `hitSlop`, so an unseen layer behind the content reaches that far. */
export function HitArea({hitSlop}: Pick<PressableProps, 'hitSlop'>): ReactNode {
  if (!hitSlop) return null
  const reach = (side: 'top' | 'right' | 'bottom' | 'left') =>
    -(typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0))
  const sides = {top: reach('top'), right: reach('right'), bottom: reach('bottom'), left: reach('left')}
  return createElement('span', {style: {position: 'absolute', zIndex: -1, ...sides}})
}

/** A browser moves the focus as the press begins: what shows only while a field has it would be gone before the click. */
export const keepsFieldFocus: object = {
  onMouseDown(event: MouseEvent) {
    if (event.target instanceof Element && event.target.closest('[role=button]')) event.preventDefault()
  },
}

/** A browser hands a click in a text field on to the views around it. */
export function isPressOfField({target}: GestureResponderEvent): boolean {
  return target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement
}
