import {type BottomSheetBackgroundProps, BottomSheetHandle} from '@gorhom/bottom-sheet'
import {type ComponentProps, type PropsWithChildren, useId} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {outOfReach} from '../../layout/outOfReach'
import {SheetIdContext, useIsUnderSheet} from '../openSheets'

/**
 * To be spread first onto every sheet. The library's own parts tell screen readers that they are sliders, and its
 * content is one element that hides what is in it. With these a sheet is a dialog whose content can be read.
 */
export const sheetParts = {
  accessible: false,
  accessibilityRole: null,
  accessibilityLabel: null,
  containerComponent: SheetDialog,
  backgroundComponent: PlainBackground,
  handleComponent: SheetHandle,
}

/** Under another sheet it is as far out of reach as the screens are. */
function SheetDialog({children}: PropsWithChildren) {
  const {t} = useTranslation()
  const id = useId()
  const isCovered = useIsUnderSheet(id)
  return (
    <View
      role="dialog"
      aria-label={t('component.sheet')}
      style={[StyleSheet.absoluteFill, styles.dialog]}
      {...outOfReach(isCovered)}
    >
      <SheetIdContext value={id}>{children}</SheetIdContext>
    </View>
  )
}

function PlainBackground({style}: BottomSheetBackgroundProps) {
  return <View testID="sheet" style={[styles.background, style]} />
}

/** Screen readers skip it: they cannot drag, and close a sheet by its backdrop. */
export function SheetHandle(props: ComponentProps<typeof BottomSheetHandle>) {
  return (
    <View aria-hidden>
      <BottomSheetHandle {...props} accessible={false} />
    </View>
  )
}

const styles = StyleSheet.create({
  dialog: {pointerEvents: 'box-none'},
  background: {backgroundColor: 'white', borderRadius: 15, pointerEvents: 'none'},
})
