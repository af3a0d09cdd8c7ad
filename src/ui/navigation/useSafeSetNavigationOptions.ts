/*
 * Hands the calling screen its navigation object and a typed shortcut to setOptions, which merges
 * the given options over those already set.
 */
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack'
import {useFernoAppNavigation} from './useFernoAppNavigation'

/** Lets a screen change its own header. */
export function useSafeSetNavigationOptions() {
  const navigation = useFernoAppNavigation()
  return {
    navigation,
    setNavigationOptions: (options: NativeStackNavigationOptions) => navigation.setOptions(options),
  }
}
