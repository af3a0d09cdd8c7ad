import {BottomSheetModalProvider} from '@gorhom/bottom-sheet'
import {type PropsWithChildren, useEffect} from 'react'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {keepHiddenOverflowStill} from '@/platform/overflow'
import {GlobalBottomSheetModal} from './GlobalBottomSheetModal'
import {GlobalBottomSheetModal2024} from './GlobalBottomSheetModal2024'

/** Around the whole app: sheets open over everything inside, and the global ones are drawn here. */
export function SheetRoot({children}: PropsWithChildren) {
  useEffect(keepHiddenOverflowStill, [])
  return (
    <GestureHandlerRootView style={{flex: 1}}>
      <BottomSheetModalProvider>
        <GlobalBottomSheetModal />
        <GlobalBottomSheetModal2024 />
        {children}
      </BottomSheetModalProvider>
    </GestureHandlerRootView>
  )
}
