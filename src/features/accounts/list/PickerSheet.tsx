import {type ReactNode, useState} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'
import {ScreenWithAccountSwitcherLayouts} from '@/ui/layout/layouts'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {IsSheetOpening} from './useEndInView'

interface PickerSheetProps {
  visible: boolean
  /** Called once the sheet is gone, whichever way. The caller must then turn `visible` off. */
  onClose: () => void
  linearGradientType: string
  children: ReactNode
}

/** The sheet in which an account is chosen. It is as high as its list, within limits. */
export function PickerSheet({visible, onClose, linearGradientType, children}: PickerSheetProps) {
  const {colors2024} = useTheme2024()
  const sheet = useControlledSheet(visible)
  const {height} = useWindowDimensions()
  const [isOpen, setIsOpen] = useState(false)
  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      maxDynamicContentSize={height - ScreenWithAccountSwitcherLayouts.modalBottomSpace}
      onChange={index => setIsOpen(index >= 0)}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType})}
    >
      <AutoLockView style={styles.sheet}>
        <IsSheetOpening value={!isOpen}>{children}</IsSheetOpening>
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

/** For the content of the list in that sheet. */
export function usePickerContentStyle() {
  return {minHeight: 364, paddingBottom: 20 + useSafeSizes().safeOffBottom}
}

const styles = StyleSheet.create({
  sheet: {flex: 1},
})
