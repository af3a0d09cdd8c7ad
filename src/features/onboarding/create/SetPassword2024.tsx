import {useIsFocused} from '@react-navigation/native'
import {useEffect, useLayoutEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, type TextInput, View} from 'react-native'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import type {RootName} from '@/core/foundation/navigation/RootNames'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Button} from '@/ui/components/Button'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {useInputBlurOnTouchaway} from '@/ui/forms/useInputBlurOnTouchaway'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {TermsRow} from './TermsRow'
import {TopTips} from './TopTips'
import {useHeaderTitle} from './useHeaderTitle'
import {useSetupPasswordForm} from './useSetupPasswordForm'
import {WizardScreen} from './WizardScreen'

interface SetPassword2024RouteParams {
  title: string
  hideProgress: boolean
  hideBackIcon: boolean
  /** Follows once the password is set. */
  finishGoToScreen: RootName
  delaySetPassword: boolean
  isFirstImportPassword: boolean
}

/** The wallet's first password: for a new wallet, before an address is added, and before the first import. */
export function SetPassword2024() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {title, hideProgress, hideBackIcon, ...goal} = useRouteParams<SetPassword2024RouteParams>()
  useHeaderTitle(title ?? t('screens.addressStackTitle.SetPassword2024'))
  useWithoutBackIcon(hideBackIcon)
  const {computed, fetchBiometrics} = useBiometrics()
  const {defaultTypeLabel: bioType} = computed
  const {form, shouldDisabled} = useSetupPasswordForm({...goal, isBiometricsEnabled: computed.isBiometricsEnabled})
  const {values, errors} = form
  const inputs = {password: useRef<TextInput>(null), confirmPassword: useRef<TextInput>(null)}
  const {onTouchInputAway} = useInputBlurOnTouchaway(Object.values(inputs))

  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) void fetchBiometrics()
  }, [isFocused, fetchBiometrics])

  function field(name: keyof typeof inputs, label: string, hint: string) {
    const error = name === 'password' || values.confirmPassword ? errors[name] : undefined
    const isGood = values[name] !== '' && !errors.password && !errors[name]
    return (
      <NextInput.Password
        ref={inputs[name]}
        fieldName={label}
        hasError={Boolean(error)}
        tipText={error ?? hint}
        tipIcon={isGood && <RcIconTickCC width={12} height={12} color={colors2024['green-default']} />}
        inputProps={{
          value: values[name],
          onChangeText: text => form.setFieldValue(name, text),
          editable: APP_FEATURE_SWITCH.customizePassword,
          returnKeyType: 'done',
        }}
      />
    )
  }

  function switchBiometrics(isOn: boolean) {
    if (computed.couldSetupBiometrics) form.setFieldValue('switch', isOn)
    else toast.show(t('page.createPassword.phoneNotSupport', {bioType}))
  }

  return (
    <WizardScreen
      step={hideProgress ? undefined : 2}
      onPressAway={() => {
        Keyboard.dismiss()
        onTouchInputAway()
      }}
      footer={
        <>
          <TermsRow checked={values.checked} onToggle={() => form.setFieldValue('checked', !values.checked)} />
          <Button
            title={t('page.nextComponent.createNewAddress.Continue')}
            disabled={shouldDisabled}
            loading={form.isSubmitting}
            onPress={form.handleSubmit}
          />
        </>
      }
    >
      <TopTips>{t('page.nextComponent.createNewAddress.passwordTopTips')}</TopTips>
      <View style={styles.fields}>
        {field('password', t('page.createPassword.Newpassword'), t('page.nextComponent.createNewAddress.passwordMin'))}
        {field(
          'confirmPassword',
          t('page.createPassword.ConfirmPassword'),
          t('page.nextComponent.createNewAddress.confirmPasswordTips'),
        )}
        <View style={styles.biometrics}>
          <Text style={styles.biometricsText}>{t('page.createPassword.enable', {bioType})}</Text>
          <AppSwitch2024 value={values.switch} onValueChange={switchBiometrics} />
        </View>
      </View>
    </WizardScreen>
  )
}

function useWithoutBackIcon(isHidden = false) {
  const navigation = useFernoAppNavigation()
  useLayoutEffect(() => {
    if (isHidden) navigation.setOptions({headerLeft: () => null})
  }, [navigation, isHidden])
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  fields: {gap: 16},
  biometrics: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 4},
  biometricsText: {...roundedFont(16, '400', 20), color: colors2024['neutral-title-1']},
}))
