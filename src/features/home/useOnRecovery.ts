import {useEffect, useEffectEvent, useRef} from 'react'

/** Runs `onRecovered` each time an error clears. */
export function useOnRecovery(hasError: boolean, onRecovered?: () => unknown) {
  const hadError = useRef(false)
  const onCleared = useEffectEvent(() => onRecovered?.())
  useEffect(() => {
    if (hadError.current && !hasError) onCleared()
    hadError.current = hasError
  }, [hasError])
}
