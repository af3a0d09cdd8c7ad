import {atom, getDefaultStore} from 'jotai'
import type {ReactNode} from 'react'
import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {uniqueId} from '@/core/foundation/uniqueId'

export interface ToastOptions {
  /** Points from the top edge; below zero from the bottom edge; zero is the centre. */
  position?: number
  /** Milliseconds on the screen. With zero it stays until it is hidden. */
  duration?: number
  /** Milliseconds until it shows. */
  delay?: number
  animation?: boolean
  shadow?: boolean
  hideOnPress?: boolean
  opacity?: number
  backgroundColor?: string
  textStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

export interface ShownToast {
  id: string
  content: ReactNode
  options: ToastOptions
  hide: () => void
}

export const positions = {TOP: 20, BOTTOM: -20, CENTER: 0}

const DEFAULT_DURATION = 3000

export const toastsAtom = atom<ShownToast[]>([])

const store = getDefaultStore()

/** Puts a toast on the screen, from any code. Returns the function that hides it. */
export function showToast(content: ReactNode, options: ToastOptions): () => void {
  const {delay = 0, duration = DEFAULT_DURATION} = options
  const id = uniqueId('toast')
  let timer: ReturnType<typeof setTimeout> | undefined

  function hide() {
    clearTimeout(timer)
    store.set(toastsAtom, toasts => toasts.filter(toast => toast.id !== id))
  }
  function show() {
    store.set(toastsAtom, toasts => [...toasts, {id, content, options, hide}])
    if (duration > 0) timer = setTimeout(hide, duration)
  }

  if (delay > 0) timer = setTimeout(show, delay)
  else show()
  return hide
}
