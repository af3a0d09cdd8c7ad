import type {ReactNode} from 'react'
import {Keyboard, KeyboardAvoidingView, ScrollView, View} from 'react-native'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ProgressBar} from './ProgressBar'

interface WizardScreenProps {
  /** From 1 to 3. */
  step?: number
  /** A press on empty space. */
  onPressAway?: () => void
  /** Stays above the keyboard. */
  footer?: ReactNode
  children: ReactNode
}

/** A step on the way to a new address. */
export function WizardScreen({step, onPressAway = Keyboard.dismiss, footer, children}: WizardScreenProps) {
  const {styles} = useTheme2024({getStyle})
  const {androidOnlyBottomOffset} = useSafeSizes()
  return (
    <NormalScreenContainer2024 type="bg1">
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        <ScrollView contentContainerStyle={styles.scrolled} keyboardShouldPersistTaps="handled">
          <SilentTouchableView style={styles.fill} viewStyle={styles.content} onPress={onPressAway}>
            {step !== undefined && <ProgressBar amount={3} currentCount={step} />}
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
