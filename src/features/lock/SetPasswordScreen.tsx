/*
 * Lets the person type a new password twice and agree to the terms, then asks once more before
 * setting it. The form hook owns the values, the validation and the submit, while the screen
 * itself only remembers whether the dialog is open. The Next button validates and opens the
 * dialog, and the form is submitted from the dialog's confirm button.
 */
import {useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {KeyboardAvoidingView, ScrollView, StyleSheet, type TextInput, useWindowDimensions, View} from 'react-native'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {osName} from '@/platform/os'
import {Button} from '@/ui/classic/Button'
import {FormInput} from '@/ui/classic/FormInput'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {getFormikErrorsCount} from '@/ui/forms/getFormikErrorsCount'
import {useInputBlurOnTouchaway} from '@/ui/forms/useInputBlurOnTouchaway'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AgreementRow} from './password/AgreementRow'
import {ConfirmSetPasswordModal} from './password/ConfirmSetPasswordModal'
import {useSetupPasswordForm} from './password/useSetupPasswordForm'

const Illustration = glyphIcon('lockKeyhole', {strokeWidth: 1})

/** On small phones it leaves the room to the fields. */
const BANNER_HEIGHT = 320
/**
 * Used by the footer's style and as the base of its safe bottom padding, so both start from the
 * same number.
 */
const FOOTER_PADDING = 20

/** From a wallet that opens by itself to one with a password. */
export function SetPasswordScreen() {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {height: windowHeight} = useWindowDimensions()
  // `shouldDisabled` is also true while the `customizePassword` switch is off. The same switch
  // makes both fields read-only.
  const {form, shouldDisabled} = useSetupPasswordForm()
  const [isConfirming, setIsConfirming] = useState(false)
  const passwordInput = useRef<TextInput>(null)
  const confirmInput = useRef<TextInput>(null)
  const {onTouchInputAway} = useInputBlurOnTouchaway([passwordInput, confirmInput])
  // The base is 20 + 12 = 32 on iOS and 20 elsewhere. The result is laid over the footer's own
  // style.
  const {safeSizes} = useSafeAndroidBottomSizes({paddingBottom: FOOTER_PADDING + (osName() === 'ios' ? 12 : 0)})

  // A function called during render, not a component: a component declared in here would be a new
  // type on each render, so its input would remount and lose the focus. The name picks the ref,
  // the value, the error and the text key, for instance `page.createPassword.passwordPlaceholder`.
  function field(name: 'password' | 'confirmPassword') {
    const placeholder = t(`page.createPassword.${name}Placeholder`)
    return (
      <FormInput
        ref={name === 'password' ? passwordInput : confirmInput}
        inputProps={{
          'aria-label': placeholder,
          value: form.values[name],
          onChangeText: text => form.setFieldValue(name, text),
          editable: APP_FEATURE_SWITCH.customizePassword,
          secureTextEntry: true,
          returnKeyType: 'done',
          placeholder,
        }}
        errorText={form.errors[name]}
        fieldErrorContainerStyle={styles.error}
      />
    )
  }

  // A window 700 high gives a banner of 280, and from 800 on it stays at 320. With `handled`, a
  // press on the agreement row counts at once even while the keyboard is up. Next validates afresh
  // and opens the dialog only when there are no errors.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      <ScrollView contentContainerStyle={styles.scrolled} keyboardShouldPersistTaps="handled">
        <SilentTouchableView onPress={onTouchInputAway}>
          <View style={[styles.banner, {height: Math.min(BANNER_HEIGHT, windowHeight * 0.4)}]}>
            <Illustration width={88} height={88} color={colors['neutral-title2']} />
            <Text role="heading" style={styles.title}>
              {t('page.createPassword.title')}
            </Text>
            <Text style={styles.subTitle}>{t('page.createPassword.subTitle')}</Text>
          </View>
          <View style={styles.form}>
            {field('password')}
            {field('confirmPassword')}
            <AgreementRow
              checked={form.values.checked}
              onToggle={() => form.setFieldValue('checked', !form.values.checked)}
            />
          </View>
        </SilentTouchableView>
      </ScrollView>
      <View style={[styles.footer, safeSizes]}>
        <Button
          title={t('global.next')}
          height={52}
          disabled={shouldDisabled}
          loading={form.isSubmitting}
          onPress={() => setIsConfirming(getFormikErrorsCount(form.validateFormValues()) === 0)}
          containerStyle={styles.button}
        />
      </View>
      <ConfirmSetPasswordModal
        visible={isConfirming}
        onCancel={() => setIsConfirming(false)}
        onConfirm={() => {
          // The dialog goes away first, so the loading state of the button below it can be seen
          // during the submit. Nothing waits for the result here, because the form's own submit
          // shows the error or leaves the screen.
          setIsConfirming(false)
          void form.handleSubmit()
        }}
      />
    </KeyboardAvoidingView>
  )
}

/**
 * `flexGrow` lets short content fill the scroll view and still lets taller content scroll.
 */
const getStyles = createGetStyles(colors => ({
  screen: {flex: 1, backgroundColor: colors['neutral-bg1']},
  scrolled: {flexGrow: 1},
  banner: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    paddingHorizontal: 20,
    paddingBottom: 32,
    backgroundColor: colors['blue-default'],
  },
  title: {fontSize: 24, fontWeight: '700', color: colors['neutral-title2']},
  subTitle: {textAlign: 'center', fontSize: 15, lineHeight: 20, color: colors['neutral-title2']},
  form: {gap: 20, paddingHorizontal: 20, paddingTop: 28, paddingBottom: 12},
  error: {marginTop: 8},
  footer: {
    padding: FOOTER_PADDING,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
  },
  button: {borderRadius: 8},
}))
