import {useEffect, useRef} from 'react'
import type {TextInput} from 'react-native'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** Gives the `ref` of a field that takes the focus once its screen has slid in. Sooner, the keyboard would jerk the slide. */
export function useAutoFocusInput() {
  const input = useRef<TextInput>(null)
  const navigation = useFernoAppNavigation()
  useEffect(
    () =>
      navigation.addListener('transitionEnd', ({data}) => {
        if (!data.closing) setTimeout(() => input.current?.focus())
      }),
    [navigation],
  )
  return input
}
