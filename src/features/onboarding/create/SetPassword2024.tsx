import {useLayoutEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, type TextInput, View} from 'react-native'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {Button} from '@/ui/components/Button'
import {NextInput} from '@/ui/components/NextInput'
import {useInputBlurOnTouchaway} from '@/ui/forms/useInputBlurOnTouchaway'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BiometricsRow} from '../procedure/BiometricsRow'
import {TermsRow} from './TermsRow'
import {TopTips} from './TopTips'
import {useHeaderTitle} from './useHeaderTitle'
import {useSetupPasswordForm} from './useSetupPasswordForm'
import {WizardScreen} from './WizardScreen'

/** The wallet's first password: for a new wallet, before an address is added, and before the first import. */
export function SetPassword2024() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {title, hideProgress, hideBackIcon, restoresBackup, ...goal} = useRouteParams<'SetPassword2024'>()
  useHeaderTitle(title ?? t('screens.addressStackTitle.SetPassword2024'))
  useWithoutBackIcon(hideBackIcon)
  const {computed} = useBiometrics()
  const {form, shouldDisabled} = useSetupPasswordForm({...goal, isBiometricsEnabled: computed.isBiometricsEnabled})
  const {values, errors} = form
  const passwordInput = useRef<TextInput>(null)
  const confirmInput = useRef<TextInput>(null)
  const {onTouchInputAway} = useInputBlurOnTouchaway([passwordInput, confirmInput])
  // A password manager is about to replace the old password, and the backup in the cloud still needs it.
  const tipKey = restoresBackup
    ? 'page.createPassword.backupKeepsPassword'
    : 'page.nextComponent.createNewAddress.passwordTopTips'

  function field(name: 'password' | 'confirmPassword', label: string, hint: string) {
    const error = name === 'password' || values.confirmPassword ? errors[name] : undefined
    const isGood = values[name] !== '' && !errors.password && !errors[name]
    return (
      <NextInput.Password
        ref={name === 'password' ? passwordInput : confirmInput}
        fieldName={label}
        hasError={Boolean(error)}
        tipText={error ?? hint}
        tipIcon={isGood && <RcIconTickCC width={12} height={12} color={colors2024['green-default']} />}
        inputProps={{
          ...form.inputProps(name),
          editable: APP_FEATURE_SWITCH.customizePassword,
          // While the text shows, an iPhone would turn its quotes and dashes into others than a hidden field takes later.
          keyboardType: 'ascii-capable',
        }}
      />
    )
  }

  return (
    <WizardScreen
      step={hideProgress ? undefined : 2}
      onPressAway={() => {
        Keyboard.dismiss()
        onTouchInputAway()
      }}
      footer={
        <Button
          title={t('page.nextComponent.createNewAddress.Continue')}
          disabled={shouldDisabled}
          loading={form.isSubmitting}
          onPress={form.handleSubmit}
        />
      }
    >
      <TopTips>{t(tipKey)}</TopTips>
      <View style={styles.fields}>
        {field('password', t('page.createPassword.Newpassword'), t('page.nextComponent.createNewAddress.passwordMin'))}
        {field(
          'confirmPassword',
          t('page.createPassword.ConfirmPassword'),
          t('page.nextComponent.createNewAddress.confirmPasswordTips'),
        )}
        <BiometricsRow isOn={values.switch} onChange={isOn => form.setFieldValue('switch', isOn)} />
      </View>
      <TermsRow checked={values.checked} onToggle={() => form.setFieldValue('checked', !values.checked)} />
    </WizardScreen>
  )
}

function useWithoutBackIcon(isHidden = false) {
  const navigation = useFernoAppNavigation()
  useLayoutEffect(() => {
    if (isHidden) navigation.setOptions({headerLeft: () => null})
  }, [navigation, isHidden])
}

const getStyle = createGetStyles2024(() => ({
  fields: {flexGrow: 1, gap: 16, paddingBottom: 16},
}))
