/*
 * Chooses by the result of the account check which controls stand in the welcome frame: the first
 * steps, a way home or a retry. The check itself resets navigation to Home when it finds an
 * address, so the button for that is only a second way. Gaining focus also resets the procedure
 * for creating an address, which the first steps start anew. The controls share ifUnlocked, which
 * looks at the lock when they are pressed.
 */
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {keyringService, preferenceService} from '@/core/container'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ProcDataType, useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {UnreadableWallet} from './UnreadableWallet'
import {useAccountCheck} from './useAccountCheck'
import {Welcome} from './Welcome'

/** Where every start of the app passes. A wallet with addresses goes on to its home, a new one gets its first address. */
export function GetStartedScreen2024() {
  // The styles are shared by the screen and by the controls further down, each of which fetches
  // them for itself.
  const {styles} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const check = useAccountCheck(() => resetNavigationTo(navigation, 'Home'))
  const {resetCreateAddressProc} = useCreateAddressProc()

  // An effect event, so that a new identity of the reset function between renders does not run the
  // effect again. Only a change of focus does.
  const startAnew = useEffectEvent(resetCreateAddressProc)
  useEffect(() => {
    // Focus counts and not mounting, because the screen can stay mounted under those opened from
    // it. Coming back resets the procedure again, while leaving does nothing.
    if (check.isFocused) startAnew()
  }, [check.isFocused])

  // For this moment it may be a wallet that goes on at once.
  if (check.result === 'unasked' && check.isAppUnlocked) return <View style={styles.empty} />
  // A locked app without an answer also gets here and shows the first steps disabled, as it does
  // while a later check is 'asking'. On 'held' the reset to Home needs a focused screen and an
  // unlocked app, so a wallet locked afterwards still has its button.
  return (
    <Welcome belowTitle={isNonPublicProductionEnv && <SettingsLink disabled={check.result !== 'empty'} />}>
      {check.result === 'held' && <GoToHome />}
      {check.result === 'failed' && <UnreadableWallet onRetry={check.checkAgain} />}
      {check.result !== 'held' && check.result !== 'failed' && <FirstSteps disabled={check.result !== 'empty'} />}
    </Welcome>
  )
}

/** The wallet may have been locked while the screen was open. */
function ifUnlocked(action: () => void) {
  // A press in a locked wallet is not remembered: the action is dropped and only the unlock screen
  // opens.
  if (keyringService.isUnlocked()) action()
  else navigate(RootNames.Unlock)
}

/**
 * These are enabled by 'empty' alone. That answer outlasts a lock, which is why each press goes
 * through ifUnlocked as well.
 */
function FirstSteps({disabled}: {disabled: boolean}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {startCreateAddressProc} = useCreateAddressProc()

  function create() {
    // The procedure and the time of the click are set before navigating, so both are in place when
    // the next screen is mounted.
    startCreateAddressProc(ProcDataType.Seed)
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_CREATE_NEW_ADDRESS)
    navigate(RootNames.StackAddress, {screen: RootNames.CreateNewAddress})
  }
  function importExisting() {
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_HAVE_ADDRESS)
    navigate(RootNames.StackAddress, {screen: RootNames.ImportMethods})
  }
  function sync() {
    navigate(RootNames.Scanner, {syncExtension: true})
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SCAN_SYNC_EXTENSION)
  }

  return (
    <>
      <Button disabled={disabled} title={t('page.getStart.createNewAddress')} onPress={() => ifUnlocked(create)} />
      <Button
        type="ghost"
        disabled={disabled}
        title={t('page.getStart.alreadyHaveAddress')}
        onPress={() => ifUnlocked(importExisting)}
      />
      <TouchableView disabled={disabled} hitSlop={4} style={styles.link} onPress={() => ifUnlocked(sync)}>
        <Text style={styles.syncText}>{t('page.getStart.sync')}</Text>
      </TouchableView>
    </>
  )
}

/**
 * Takes no disabled flag, since it is drawn only once the check has answered 'held'.
 */
function GoToHome() {
  const {t} = useTranslation()
  const goHome = () => navigate(RootNames.StackRoot, {screen: RootNames.Home})
  return <Button title={t('page.getStart.goToHome')} onPress={() => ifUnlocked(goHome)} />
}

/**
 * Disabled until the check answers 'empty', so it cannot be pressed in a wallet that holds
 * addresses or could not be read.
 */
function SettingsLink({disabled}: {disabled: boolean}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView
      disabled={disabled}
      style={[styles.link, styles.settings]}
      onPress={() => naviPush(RootNames.StackSettings, {screen: RootNames.Settings, params: {}})}
    >
      <Text style={styles.settingsText}>{'(Test Only) Enter Settings >'}</Text>
    </TouchableView>
  )
}

/**
 * The blank view has the same background colour as the welcome frame, so going from one to the
 * other does not flash.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  empty: {flex: 1, backgroundColor: colors2024['neutral-bg-1']},
  link: {alignSelf: 'center', padding: 8},
  syncText: {...roundedFont(16, '700', 20), textAlign: 'center', color: colors2024['brand-default']},
  settings: {marginTop: 28},
  settingsText: {...roundedFont(14, '400', 18), color: colors2024['orange-default']},
}))
