import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ComponentProps, ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {FooterButtonGroup} from '../classic/FooterButtonGroup'
import {AppBottomSheetModal} from './AppBottomSheetModal'
import {AppBottomSheetModalTitle} from './AppBottomSheetModalTitle'
import {AutoLockView} from './AutoLockView'
import {useControlledSheet} from './useControlledSheet'

interface ChoiceSheetProps extends Omit<ComponentProps<typeof FooterButtonGroup>, 'style'> {
  visible: boolean
  /** Also called once the sheet is gone, whichever way. */
  onCancel: () => void
  title: string
  /** On a lower screen the sheet is as high as there is room. */
  height: number
  children: ReactNode
}

/** A classic sheet with rows to choose from, which scroll above its two buttons. */
export function ChoiceSheet({visible, title, height, children, ...buttons}: ChoiceSheetProps) {
  const sheet = useControlledSheet(visible)
  const {bottom} = useSafeAreaInsets()
  return (
    <AppBottomSheetModal ref={sheet} snapPoints={[height]} onDismiss={buttons.onCancel}>
      <AutoLockView style={[styles.content, {paddingBottom: bottom || 20}]}>
        <AppBottomSheetModalTitle title={title} />
        <BottomSheetScrollView>
          <View role="radiogroup" aria-label={title} style={styles.rows}>
            {children}
          </View>
        </BottomSheetScrollView>
        <FooterButtonGroup {...buttons} style={styles.buttons} />
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

const styles = StyleSheet.create({
  content: {flex: 1},
  rows: {gap: 12, paddingHorizontal: 20, paddingBottom: 12},
  buttons: {marginTop: 0},
})
