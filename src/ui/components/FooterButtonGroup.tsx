import type {ComponentType} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Button, type ButtonProps} from './Button'

export interface FooterButtonGroupProps {
  onCancel?: () => void
  onConfirm?: () => void
  cancelText?: string
  confirmText?: string
  confirmType?: ButtonProps['type']
  /** Disables both buttons. */
  disable?: boolean
  confirmDisabled?: boolean
  loading?: boolean
  /** Takes the confirm button's place where confirming needs a proof that the person owns the wallet. */
  authButton?: ComponentType<ButtonProps & {onFinished?: () => void}>
  style?: StyleProp<ViewStyle>
}

/** Cancel and confirm at the foot of a 2024 sheet or screen. */
export function FooterButtonGroup({
  onCancel,
  onConfirm,
  cancelText,
  confirmText,
  confirmType,
  disable = false,
  confirmDisabled = false,
  loading = false,
  authButton: AuthButton,
  style,
}: FooterButtonGroupProps) {
  const {t} = useTranslation()
  const confirmProps: ButtonProps = {
    type: confirmType,
    title: confirmText ?? t('global.Confirm'),
    disabled: disable || confirmDisabled,
    loading,
    containerStyle: styles.button,
  }
  return (
    <View style={[styles.row, style]}>
      <Button
        type="ghost"
        title={cancelText ?? t('global.Cancel')}
        disabled={disable}
        loading={loading}
        onPress={onCancel}
        containerStyle={styles.button}
      />
      {AuthButton ? (
        <AuthButton {...confirmProps} onFinished={onConfirm} />
      ) : (
        <Button {...confirmProps} onPress={onConfirm} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    width: '100%',
    padding: 20,
  },
  button: {flex: 1},
})
