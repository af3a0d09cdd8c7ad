import {atom, useSetAtom} from 'jotai'
import {useEffect} from 'react'

/** Several can raise it at once. It is up until the last of them has taken it back. */
export function sharedFlag() {
  const countAtom = atom(0)
  return atom(
    get => get(countAtom) > 0,
    (_get, set, isRaised: boolean) => set(countAtom, count => count + (isRaised ? 1 : -1)),
  )
}

export function useRaisedWhile(flag: ReturnType<typeof sharedFlag>, isRaised: boolean) {
  const setFlag = useSetAtom(flag)
  useEffect(() => {
    if (!isRaised) return
    setFlag(true)
    return () => setFlag(false)
  }, [isRaised, setFlag])
}
