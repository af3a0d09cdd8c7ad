import {useEffect, useRef} from 'react'
import {useWhileInFront} from './useWhileInFront'

/** Runs the action each time the screen comes back to the front. When it opens, its own reads have just begun. */
export function useOnReturn(action: () => unknown) {
  const hasOpened = useRef(false)
  useWhileInFront(() => hasOpened.current && action())
  // Also if the phone was put away before the screen was there.
  useEffect(() => {
    hasOpened.current = true
  }, [])
}
