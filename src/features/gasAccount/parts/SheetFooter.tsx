import type {PropsWithChildren} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

/** Stays at the bottom of a sheet while the content above it scrolls. */
export function SheetFooter({children}: PropsWithChildren) {
  const {bottom} = useSafeAreaInsets()
  return <View style={{paddingTop: 12, paddingHorizontal: 20, paddingBottom: 20 + bottom}}>{children}</View>
}
