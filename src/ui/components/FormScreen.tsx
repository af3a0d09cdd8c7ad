import type {ReactNode} from 'react'
import {Keyboard, KeyboardAvoidingView, ScrollView, View} from 'react-native'
import {useSafeSizes} from '../layout/useSafeSizes'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {NormalScreenContainer2024} from './NormalScreenContainer2024'
import {SilentTouchableView} from './TouchableView'

export interface FormScreenProps {
  /** A press on empty space. */
  onPressAway?: () => void
  /** Stays above the keyboard. */
  footer?: ReactNode
  children: ReactNode
}

/** A 2024 screen with fields that scroll, and a footer. */
export function FormScreen({onPressAway = Keyboard.dismiss, footer, children}: FormScreenProps) {
  const {styles} = useTheme2024({getStyle})
  const {androidOnlyBottomOffset} = useSafeSizes()
  return (
    <NormalScreenContainer2024 type="bg1">
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        <ScrollView contentContainerStyle={styles.scrolled} keyboardShouldPersistTaps="handled">
          <SilentTouchableView style={styles.fill} viewStyle={styles.content} onPress={onPressAway}>
            {children}
          </SilentTouchableView>
        </ScrollView>
        {footer ? <View style={[styles.footer, {paddingBottom: 56 + androidOnlyBottomOffset}]}>{footer}</View> : null}
      </KeyboardAvoidingView>
    </NormalScreenContainer2024>
  )
}

const getStyle = createGetStyles2024(() => ({
  screen: {flex: 1},
  scrolled: {flexGrow: 1},
  fill: {flexGrow: 1},
  content: {flexGrow: 1, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 24},
  footer: {gap: 16, paddingHorizontal: 20, paddingTop: 8},
}))
