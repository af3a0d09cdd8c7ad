/*
 * Unlocks the wallet by password or by biometrics and shows one of the two at a time. The
 * biometrics hook receives `checkUnlocked` from the password form, so both ways share that check.
 * While the screen has the focus, a guard on going back asks whether the wallet is unlocked and
 * its vault free of errors.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {KeyboardAvoidingView, type TextInput, View} from 'react-native'
import {keyringService} from '@/core/container'
import {isUnlocked} from '@/core/lock/apisLock'
import type {TextKey} from '@/i18n'
import {osName} from '@/platform/os'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {useInputBlurOnTouchaway} from '@/ui/forms/useInputBlurOnTouchaway'
import {AppLogo} from '@/ui/icons/AppLogo'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {usePreventGoBack} from '@/ui/navigation/usePreventGoBack'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BiometricsIcon} from './unlock/BiometricsIcon'
import {UnlockPasswordForm} from './unlock/UnlockPasswordForm'
import {useUnlockByBiometrics} from './unlock/useUnlockByBiometrics'
import {useUnlockForm} from './unlock/useUnlockForm'

/** Nothing leads past this screen while the wallet is locked, or before its data could be read. */
const mayLeave = () => isUnlocked() && !keyringService.getVaultError()

export function UnlockScreen() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  // Has to come before the biometrics hook, which needs its `checkUnlocked`.
  const unlockForm = useUnlockForm(navigation)
  const {fetchBiometrics, ...biometrics} = useUnlockByBiometrics(unlockForm.checkUnlocked)
  // `mayLeave` reads the lock state when it is called, not when the screen renders, so the guard
  // does not depend on a fresh render after unlocking.
  const {registerPreventEffect} = usePreventGoBack({navigation, shouldGoback: mayLeave})
  const {safeSizes} = useSafeAndroidBottomSizes({bottom: 56})
  const passwordInput = useRef<TextInput>(null)
  const {onTouchInputAway} = useInputBlurOnTouchaway(passwordInput)

  // The effect runs when the screen gains the focus and is cleaned up when it loses it. A new
  // function identity would also make it run again.
  useFocusEffect(registerPreventEffect)
  useWhileInFront(fetchBiometrics)

  // Names the way that is not on screen: the password while biometrics are shown, otherwise Face
  // ID on iOS and the fingerprint elsewhere. On iOS with the password form open, the key is
  // `page.unlock.btn.switchtype_faceid`.
  const otherWay: TextKey = biometrics.showsBiometrics
    ? 'page.unlock.btn.switchtype_pwd'
    : `page.unlock.btn.switchtype_${osName() === 'ios' ? 'faceid' : 'fingerprint'}`

  // The password form is mounted only in its own view, so `passwordInput` is empty while the
  // biometrics button is shown. The link between the two views appears only if biometrics are
  // enabled.
  return (
    <SilentTouchableView style={styles.screen} viewStyle={styles.screen} onPress={onTouchInputAway}>
      <View style={styles.top}>
        <View style={styles.logo}>
          <AppLogo size={125} />
        </View>
      </View>
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-80} style={styles.bottom}>
        {biometrics.showsBiometrics ? (
          <View style={styles.biometrics}>
            <TouchableView aria-label={t('page.unlock.btn.unlock')} onPress={biometrics.tryBiometrics}>
              <BiometricsIcon isFaceID={biometrics.isFaceID} />
            </TouchableView>
          </View>
        ) : (
          <UnlockPasswordForm {...unlockForm} inputRef={passwordInput} />
        )}
      </KeyboardAvoidingView>
      {biometrics.isBiometricsEnabled && (
        <TouchableView style={[styles.switchLink, safeSizes]} onPress={biometrics.switchView}>
          <Text style={styles.switchText}>{t(otherWay)}</Text>
        </TouchableView>
      )}
    </SilentTouchableView>
  )
}

/**
 * The logo sits at the lower edge of the top part and is shifted 67 down without moving anything
 * else, so it reaches into the bottom part. The padding of 67 + 40 there makes up for the shift
 * and leaves 40 below the logo. Change both 67s together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {flex: 1, backgroundColor: colors2024['neutral-bg-1']},
  top: {height: '45%', alignItems: 'center', justifyContent: 'flex-end'},
  logo: {top: 67},
  bottom: {height: '55%', paddingTop: 67 + 40, paddingHorizontal: 20},
  biometrics: {flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 86},
  switchLink: {position: 'absolute', alignSelf: 'center', padding: 8, marginBottom: -8},
  switchText: {...roundedFont(16, '500'), color: colors2024['brand-default']},
}))
