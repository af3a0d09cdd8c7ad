import type {ReactNode} from 'react'
import {View} from 'react-native'
import {FooterButton} from '@/ui/components/FooterButton'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export interface StepTexts {
  titleText: string
  descriptionText: string
}

export interface StepButton {
  title: string
  disabled?: boolean
  onPress: () => void
}

interface DeviceStepProps extends StepTexts {
  button?: StepButton
  children: ReactNode
}

/** One step of a connect sheet: what it is about, its picture or list, and perhaps a button. */
export function DeviceStep({titleText, descriptionText, button, children}: DeviceStepProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.step}>
      <View aria-live="polite" style={styles.texts}>
        <Text role="heading" style={styles.title}>
          {titleText}
        </Text>
        <Text style={styles.description}>{descriptionText}</Text>
      </View>
      <View style={styles.body}>{children}</View>
      {button && <FooterButton {...button} onPress={() => button.onPress()} />}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  step: {flex: 1},
  texts: {gap: 12, paddingTop: 12, paddingHorizontal: 24},
  title: {...roundedFont(20, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  description: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  body: {flex: 1, alignItems: 'center', justifyContent: 'center'},
}))
