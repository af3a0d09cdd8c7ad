import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Tip} from '../components/Tip'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Button} from './Button'

interface FooterButtonGroupProps {
  onCancel?: () => void
  onConfirm?: () => void
  cancelText?: string
  confirmText?: string
  loading?: boolean
  /** Of the confirm button. */
  disabled?: boolean
  /** Why it is disabled: a press on it shows this. */
  disabledTip?: string
  style?: StyleProp<ViewStyle>
}

/** Cancel and confirm at the foot of a classic screen. */
export function FooterButtonGroup({
  onCancel,
  onConfirm,
  cancelText,
  confirmText,
  loading,
  disabled,
  disabledTip,
  style,
}: FooterButtonGroupProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.row, style]}>
      <Button
        ghost
        title={cancelText ?? t('global.Cancel')}
        onPress={onCancel}
        height={50}
        containerStyle={styles.button}
        titleStyle={styles.title}
      />
      <Tip content={disabledTip} noPressable={!(disabled && disabledTip)} parentWrapperStyle={styles.button}>
        <Button
          title={confirmText ?? t('global.Confirm')}
          onPress={onConfirm}
          loading={loading}
          disabled={disabled}
          height={50}
          titleStyle={styles.title}
        />
      </Tip>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    gap: 13,
    paddingHorizontal: 20,
    paddingTop: 20,
    marginTop: 28,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
  },
  button: {flex: 1, borderRadius: 8},
  title: {fontSize: 15, fontWeight: '500'},
}))
