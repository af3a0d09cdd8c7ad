import {BottomSheetModalProvider} from '@gorhom/bottom-sheet'
import type {PropsWithChildren} from 'react'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {GlobalBottomSheetModal} from './GlobalBottomSheetModal'
import {GlobalBottomSheetModal2024} from './GlobalBottomSheetModal2024'
import type {SheetDesign, SheetViews} from './sheetViews'

interface SheetRootProps extends PropsWithChildren {
  /** What the global sheets show. Until it is there, those that were asked for wait. */
  views: Record<SheetDesign, SheetViews> | undefined
}

/**
 * Around the whole app: sheets open over everything inside, and the global ones are drawn here. There must be no second
 * provider of sheets: in the browser all of them share one measured height, which a hidden one sets to zero.
 */
export function SheetRoot({views, children}: SheetRootProps) {
  return (
    <GestureHandlerRootView style={{flex: 1}}>
      <BottomSheetModalProvider>
        <GlobalBottomSheetModal views={views?.classic} />
        <GlobalBottomSheetModal2024 views={views?.['2024']} />
        {children}
      </BottomSheetModalProvider>
    </GestureHandlerRootView>
  )
}
