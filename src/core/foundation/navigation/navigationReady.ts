import {atom, useAtomValue, useSetAtom} from 'jotai'

const navigationReadyAtom = atom(false)

/** True from the moment when the first screen is there. */
export function useNavigationReady() {
  return {appNavigationReady: useAtomValue(navigationReadyAtom)}
}

/** For the app's navigator, which alone knows. */
export function useSetNavigationReady() {
  return {setNavigationReady: useSetAtom(navigationReadyAtom)}
}
