import {atom, useAtomValue} from 'jotai'
import {Appearance} from 'react-native'
import {type BinaryMode, resolveBinaryMode, themeModeAtom} from './themeMode'

const deviceSchemeAtom = atom(Appearance.getColorScheme())
deviceSchemeAtom.onMount = setScheme => {
  setScheme(Appearance.getColorScheme())
  const subscription = Appearance.addChangeListener(({colorScheme}) => setScheme(colorScheme))
  return () => subscription.remove()
}

/** One value for the whole app: every text and icon reads it, in long lists too. */
const binaryModeAtom = atom(get => resolveBinaryMode(get(themeModeAtom), get(deviceSchemeAtom)))

export function useGetBinaryMode(): BinaryMode {
  return useAtomValue(binaryModeAtom)
}
