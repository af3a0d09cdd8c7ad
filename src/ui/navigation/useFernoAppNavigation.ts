import {type ParamListBase, useNavigation} from '@react-navigation/native'
import type {NativeStackNavigationProp} from '@react-navigation/native-stack'

/** The navigation of the calling screen. */
export function useFernoAppNavigation() {
  return useNavigation<NativeStackNavigationProp<ParamListBase>>()
}
