import {NavigationContext} from '@react-navigation/native'
import {use, useEffect, useRef} from 'react'

/**
 * Gives the signal of this visit to the calling screen or sheet. It aborts when that goes, or another screen covers it:
 * whoever has left has given up what they began there. Ask it after each wait, before anything is stored and before the
 * step that leads on. What is stored by then stays, and a toast tells of it.
 */
export function useVisit(): () => AbortSignal {
  const visit = useRef(new AbortController())
  // A sheet lies over all screens, and has none around it.
  const navigation = use(NavigationContext)
  useEffect(() => {
    function end() {
      visit.current.abort()
      visit.current = new AbortController()
    }
    const stopListening = navigation?.addListener('blur', end)
    return () => {
      stopListening?.()
      end()
    }
  }, [navigation])
  return () => visit.current.signal
}
