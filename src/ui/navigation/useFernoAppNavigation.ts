/*
 * Narrows useNavigation to a type that maps each root name to its params, so wrong params fail at
 * compile time; nothing is checked at run time.
 */
import {useNavigation} from '@react-navigation/native'
import type {NativeStackNavigationProp} from '@react-navigation/native-stack'
import type {ParamsOf} from '@/core/foundation/navigation/ParamsOf'
import type {RootName} from '@/core/foundation/navigation/RootNames'

/** The navigation of the calling screen. */
export function useFernoAppNavigation() {
  return useNavigation<NativeStackNavigationProp<{[Name in RootName]: ParamsOf<Name>}>>()
}
