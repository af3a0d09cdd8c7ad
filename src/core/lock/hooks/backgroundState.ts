import {atom, useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {appState, onAppState} from '@/platform/appState'
import {osName} from '@/platform/os'

const backgroundStateAtom = atom({current: appState()})

/** For the top of the app. Only iOS shows the app while it is not in use. */
export function useSecureOnBackground() {
  const setState = useSetAtom(backgroundStateAtom)
  useEffect(() => {
    if (osName() !== 'ios') return
    setState({current: appState()})
    return onAppState(current => setState({current}))
  }, [setState])
}

export function useIsOnBackground() {
  const {current} = useAtomValue(backgroundStateAtom)
  return {isOnBackground: current !== 'active'}
}
