import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import {type StyleProp, useWindowDimensions, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface FormSheetProps {
  visible: boolean
  title: string
  /** Once the sheet is gone. The caller must turn `visible` off. */
  onClose: () => void
  style?: StyleProp<ViewStyle>
  /** They go with the sheet, so a form begins anew at each opening. */
  children: ReactNode
}

/** A 2024 sheet that is as high as its form. */
export function FormSheet({visible, title, onClose, style, children}: FormSheetProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {height} = useWindowDimensions()
  const {safeOffBottom} = useSafeSizes()
  const sheet = useControlledSheet(visible)
  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      maxDynamicContentSize={height - 200}
      keyboardBlurBehavior="restore"
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'linear'})}
    >
      <BottomSheetScrollView keyboardShouldPersistTaps="handled">
        <AutoLockView style={[styles.content, {paddingBottom: safeOffBottom + 20}, style]}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {children}
        </AutoLockView>
      </BottomSheetScrollView>
    </AppBottomSheetModal>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  content: {gap: 16, paddingHorizontal: 20},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
}))
