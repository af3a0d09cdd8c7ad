import {useEffect, useRef, useState} from 'react'

/** State whose setter does nothing before the component is mounted and after it is gone. */
export function useSafeState<Value>(initial: Value) {
  const [value, setValue] = useState(initial)
  const isMounted = useRef(false)
  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])
  function setSafely(next: Value | ((current: Value) => Value)) {
    if (isMounted.current) setValue(next)
  }
  return [value, setSafely] as const
}
