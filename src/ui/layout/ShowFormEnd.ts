import {createContext, use, useEffect, useEffectEvent} from 'react'
import {useKeyboardShown} from '../hooks/useKeyboardShown'

/**
 * Scrolls the form around to its end, unless it has done so for the same `reason`, or the reason is older than the form:
 * a form opens at its beginning. Elsewhere it does nothing.
 */
export const ShowFormEnd = createContext((_reason: string, _since?: number) => {})

/**
 * For what appears under a form, where a small phone has no room for it. Without a reason nothing scrolls, nor while the
 * person types. `since` is in milliseconds since the epoch; without it the reason is a new one.
 */
export function useShowFormEnd(reason: string | undefined, since?: number) {
  const isTyping = useKeyboardShown()
  const showEnd = useEffectEvent(use(ShowFormEnd))
  useEffect(() => {
    if (reason && !isTyping) showEnd(reason, since)
  }, [reason, since, isTyping])
}
