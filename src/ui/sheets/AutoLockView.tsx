import {BottomSheetView, useBottomSheetInternal} from '@gorhom/bottom-sheet'
import {createContext, use} from 'react'
import {StyleSheet, View, type ViewProps} from 'react-native'
import {getViewComponentByAs} from '../components/getViewComponentByAs'
import {useRefreshAutoLockPanResponder} from './autoLock/useRefreshAutoLockPanResponder'

interface AutoLockViewProps extends ViewProps {
  /** "BottomSheetView" for the content of a sheet. */
  as?: string
}

/** Touches inside restart the auto-lock timer. Sheets need one of their own: they are drawn outside the navigator. */
export function AutoLockView({as, ...view}: AutoLockViewProps) {
  const {panHandlers} = useRefreshAutoLockPanResponder()
  const Container = as === 'BottomSheetView' ? SheetContentView : getViewComponentByAs(as)
  return <Container {...panHandlers} {...view} />
}

const InsideSheetContent = createContext(false)

/**
 * The sheet component's own view tells a sheet that fits its content how high that is, but it cannot fill a sheet of
 * fixed height. Only the outermost one may tell.
 */
function SheetContentView({style, children, ...view}: ViewProps) {
  const sheet = useBottomSheetInternal(true)
  const isNested = use(InsideSheetContent)
  if (isNested || !sheet?.enableDynamicSizing) {
    return (
      <View style={style} {...view}>
        {children}
      </View>
    )
  }
  return (
    <InsideSheetContent value={true}>
      <BottomSheetView style={StyleSheet.flatten(style)} {...view}>
        {children}
      </BottomSheetView>
    </InsideSheetContent>
  )
}
