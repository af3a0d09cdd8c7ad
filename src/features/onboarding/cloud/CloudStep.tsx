import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {useKeyboardShown} from '@/ui/hooks/useKeyboardShown'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface CloudStepProps {
  icon: ReactNode
  title?: string
  description?: string
  children?: ReactNode
  /** At the bottom of the sheet. */
  buttons?: ReactNode
}

/**
 * What a 2024 sheet of the cloud shows at one time. It fills a sheet of a fixed height, and gives one to the others. Above
 * a keyboard there is room for the field and the buttons only.
 */
export function CloudStep({icon, title, description, children, buttons}: CloudStepProps) {
  const {styles} = useTheme2024({getStyle})
  const {androidOnlyBottomOffset} = useSafeSizes()
  const isLow = useKeyboardShown()
  return (
    <View style={[styles.step, isLow ? styles.low : {paddingBottom: 36 + androidOnlyBottomOffset}]}>
      <View style={styles.content}>
        {!isLow && icon}
        {title ? <CloudTitle text={title} /> : null}
        {description && !isLow ? <Text style={styles.description}>{description}</Text> : null}
        {children}
      </View>
      {buttons}
    </View>
  )
}

export function CloudTitle({text}: {text: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text role="heading" style={styles.title}>
      {text}
    </Text>
  )
}

interface CloudPasswordFieldProps {
  value: string
  onChange: (text: string) => void
  onSubmit: () => void
  error?: string
}

export function CloudPasswordField({value, onChange, onSubmit, error}: CloudPasswordFieldProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <NextInput.Password
      as="BottomSheetTextInput"
      fieldName={t('component.AuthenticationModal.passwordPlaceholder')}
      hasError={Boolean(error)}
      tipText={error}
      containerStyle={[styles.field, !error && styles.borderless]}
      inputProps={{value, onChangeText: onChange, onSubmitEditing: () => onSubmit()}}
    />
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  step: {flexGrow: 1, minHeight: 320, gap: 16, paddingHorizontal: 20},
  low: {minHeight: 0, paddingBottom: 12},
  content: {flexGrow: 1, justifyContent: 'center', gap: 8},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  description: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  field: {marginTop: 8},
  borderless: {borderColor: 'transparent'},
}))
