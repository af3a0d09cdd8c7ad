/*
 * Draws the bottom sheet that asks for the current password before something is removed. It has no
 * state of its own: a caller spreads in the result of a form hook and adds the ref and the texts.
 * Confirm submits that form, whose `onDone` closes the sheet after a success, while Cancel empties
 * the form and closes the sheet directly.
 */
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import type {ReactNode, RefObject} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {FormInput} from '@/ui/classic/FormInput'
import {Text} from '@/ui/components/Text'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {useCurrentPasswordForm} from './useCurrentPasswordForm'

/**
 * Built from the hook's return type, so callers can spread its result and a change to the hook is
 * checked here by the compiler.
 */
interface CurrentPasswordSheetProps extends ReturnType<typeof useCurrentPasswordForm> {
  /**
   * Belongs to the caller, since code outside this component closes the sheet too.
   */
  sheetRef: RefObject<BottomSheetModalMethods | null>
  /**
   * Without the safe area at the bottom, which is added on top.
   */
  height?: number
  title: string
  description: string
  icon?: ReactNode
}

/** Takes something away for good, so the prominent button is the one that backs out. */
export function CurrentPasswordSheet({
  sheetRef,
  height = 422,
  title,
  description,
  icon,
  form,
  shouldDisabled,
}: CurrentPasswordSheetProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // Goes into the snap point and into the bottom padding alike. With an inset of 34 the sheet is
  // 422 + 34 = 456 high, and the content still has its 422.
  const {safeOffBottom} = useSafeSizes()

  // The form lives in the component around the sheet and outlasts its closing. Without the reset,
  // the typed password would still be in the field at the next opening.
  function cancel() {
    form.resetForm()
    sheetRef.current?.close()
  }

  // `interactive` moves the sheet along with the keyboard and `restore` brings it back on blur.
  // The library follows the keyboard through its own text input, hence the `as` on the field.
  return (
    <AppBottomSheetModal
      ref={sheetRef}
      snapPoints={[height + safeOffBottom]}
      keyboardBehavior="interactive"
      keyboardBlurBehavior="restore"
    >
      <AutoLockView as="BottomSheetView" style={[styles.content, {paddingBottom: safeOffBottom}]}>
        <AppBottomSheetModalTitle title={title} />
        <View style={styles.body}>
          <View style={styles.explanation}>
            {icon}
            <Text style={styles.description}>{description}</Text>
          </View>
          <View>
            <Text style={styles.label}>{t('page.setting.clearPassword.current')}</Text>
            <FormInput
              as="BottomSheetTextInput"
              inputProps={{
                'aria-label': t('page.setting.clearPassword.current'),
                value: form.values.currentPassword,
                onChangeText: text => form.setFieldValue('currentPassword', text),
                secureTextEntry: true,
                returnKeyType: 'none',
                placeholder: t('page.setting.clearPassword.placeholder'),
              }}
              errorText={form.errors.currentPassword}
            />
          </View>
        </View>
        <View style={styles.footer}>
          <Button title={t('global.Cancel')} height={52} onPress={cancel} containerStyle={styles.button} />
          <Button
            type="clear"
            title={t('global.Confirm')}
            height={52}
            disabled={shouldDisabled}
            loading={form.isSubmitting}
            onPress={form.handleSubmit}
            containerStyle={styles.button}
            buttonStyle={styles.confirm}
            titleStyle={styles.confirmTitle}
            disabledStyle={styles.disabled}
          />
        </View>
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

/**
 * The buttons stop growing at 170 each. Two of them with the gap of 18 and the padding of 40 make
 * 398, and on a wider sheet they stay together in the middle.
 */
const getStyles = createGetStyles(colors => ({
  content: {flex: 1},
  body: {flex: 1, gap: 24, justifyContent: 'center', paddingHorizontal: 20},
  explanation: {alignItems: 'center', gap: 12},
  description: {textAlign: 'center', fontSize: 14, lineHeight: 20, color: colors['neutral-body']},
  label: {marginBottom: 8, fontSize: 14, color: colors['neutral-title1']},
  footer: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 18,
    padding: 20,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
  },
  button: {flex: 1, maxWidth: 170, borderRadius: 8},
  confirm: {borderRadius: 8, borderWidth: StyleSheet.hairlineWidth, borderColor: colors['blue-default']},
  confirmTitle: {color: colors['blue-default']},
  disabled: {opacity: 0.5},
}))
