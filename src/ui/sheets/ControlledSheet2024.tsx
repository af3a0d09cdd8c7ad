import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {Text} from '../components/Text'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {AppBottomSheetModal} from './AppBottomSheetModal'
import {AutoLockView} from './AutoLockView'
import {makeBottomSheetProps} from './makeBottomSheetProps'
import {useControlledSheet} from './useControlledSheet'

export interface ControlledSheet2024Props {
  visible: boolean
  /** Called once the sheet is gone, whichever way. */
  onClose: () => void
  /** On a lower screen the sheet is as high as there is room. */
  height: number
  children: ReactNode
}

/** A 2024 sheet that is open while `visible`. Its content exists only while it shows. */
export function ControlledSheet2024({visible, onClose, height, children}: ControlledSheet2024Props) {
  const {colors2024} = useTheme2024()
  const sheet = useControlledSheet(visible)
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[height]}
      keyboardBlurBehavior="restore"
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg1'})}
    >
      {children}
    </AppBottomSheetModal>
  )
}

export interface SheetColumnProps {
  /** Stands above the title. */
  icon?: ReactNode
  title: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Content of such a sheet: a title over a column that scrolls. */
export function SheetColumn({icon, title, style, children}: SheetColumnProps) {
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  return (
    <BottomSheetScrollView contentContainerStyle={styles.whole} keyboardShouldPersistTaps="handled">
      <AutoLockView style={[styles.whole, styles.column, {paddingBottom: 20 + bottom}, style]}>
        {icon}
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {children}
      </AutoLockView>
    </BottomSheetScrollView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  whole: {flexGrow: 1},
  column: {gap: 16, paddingHorizontal: 20},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
}))
