import {atom, useAtomValue, useSetAtom} from 'jotai'

const currentRouteNameAtom = atom<string | undefined>(undefined)

/** The route in front; nothing until the navigator is ready. */
export function useCurrentRouteName() {
  return {currentRouteName: useAtomValue(currentRouteNameAtom)}
}

/** For the app's navigator, which alone knows. */
export function useSetCurrentRouteName() {
  return {setCurrentRouteName: useSetAtom(currentRouteNameAtom)}
}
