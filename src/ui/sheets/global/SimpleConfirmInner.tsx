/*
 * Draws one centred title. It has no button and takes no callback, so nothing in it closes the
 * sheet.
 */
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Text} from '../../components/Text'
import {useThemeColors} from '../../theme/useThemeColors'
import {AutoLockView} from '../AutoLockView'

/** A sheet with one sentence. The caller removes it. */
export function SimpleConfirmInner({title}: SheetProps['SIMPLE_CONFIRM']) {
  // The style is built with each render because its colour comes from the theme.
  const colors = useThemeColors()
  return (
    <AutoLockView as="BottomSheetView" style={{flex: 1, paddingTop: 20}}>
      <Text
        style={{
          fontSize: 24,
          fontWeight: '600',
          fontStyle: 'normal',
          textAlign: 'center',
          color: colors['neutral-title1'],
        }}
      >
        {title}
      </Text>
    </AutoLockView>
  )
}
