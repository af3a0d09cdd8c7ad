import {createContext, use, useEffect, useEffectEvent} from 'react'
import {useKeyboardShown} from '../hooks/useKeyboardShown'

/** Scrolls the form around to its end, once for each `reason`. Elsewhere it does nothing. */
export const ShowFormEnd = createContext((_reason: string) => {})

/**
 * For what appears under a form, where a small phone has no room for it. Without a reason nothing scrolls, nor while the
 * person types.
 */
export function useShowFormEnd(reason: string | undefined) {
  const isTyping = useKeyboardShown()
  const showEnd = useEffectEvent(use(ShowFormEnd))
  useEffect(() => {
    if (reason && !isTyping) showEnd(reason)
  }, [reason, isTyping])
}
