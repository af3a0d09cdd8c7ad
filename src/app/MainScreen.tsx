/*
 * Runs the app-wide hooks and decides when the children are drawn and when they are seen. Drawing
 * waits for the fonts and the language; being seen waits for couldRender. The hooks sit outside
 * the Activity, so they run while the children are still hidden, whereas React holds back the
 * children's effects until they are visible.
 */
import {Activity, type PropsWithChildren, useEffect, useState} from 'react'
import {isWalletEmpty} from '@/core/accounts/apisAccount'
import {useAutoGoogleSignIfPreviousSignedOnTop} from '@/core/backup/useGoogleSign'
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useRepeatDepositReports} from '@/core/gasAccount/deposit/reportDeposits'
import {useIAPListener} from '@/core/gasAccount/purchase/purchaseListener'
import {useGasAccountInfo} from '@/core/gasAccount/useGasAccountInfo'
import {useGlobalInitOneKey} from '@/core/hardware/onekey/bindOneKeyEvents'
import {useSecureOnBackground} from '@/core/lock/hooks/backgroundState'
import {useGlobalAppPreventScreenrecordOnDev} from '@/core/lock/hooks/captureSettings'
import {useTriggerI18nChangeOnAppTop} from '@/core/settings/appLanguage'
import {useIncreaseTxCountOnAppTop} from '@/core/settings/rating/rateGuide'
import {useCheckUpgradeOnAppTop} from '@/core/settings/version/upgradeState'
import {reportError} from '@/platform/crashReports'
import type {LaunchProperties} from '@/platform/launch'
import {useLanguageFonts} from '@/ui/theme/appFonts'
import {useAppTheme} from '@/ui/theme/useAppTheme'
import {fontsLoaded} from './fontsLoaded'
import {useAppPreventScreenshotOnScreen} from './useAppPreventScreenshotOnScreen'
import {useBootstrapApp} from './useBootstrapApp'
import {useInitializeAppOnTop} from './useInitializeAppOnTop'
import {useIntervalSyncDDefaultRPCs} from './useIntervalSyncDDefaultRPCs'
import {useSetupServiceStub} from './useSetupServiceStub'

/**
 * Runs what belongs to the app as a whole, and shows its children when they may be seen. The first hook listens to the
 * wallet, which the second one may unlock.
 */
export function MainScreen({children, ...launch}: PropsWithChildren<LaunchProperties>) {
  const {isAppUnlocked} = useInitializeAppOnTop()
  const {couldRender} = useBootstrapApp(launch)
  // None of the hooks below waits for an unlocked wallet or loaded fonts: each must cope with
  // being called before either.
  useAppTheme({isAppTop: true})
  const {isLanguageSettled} = useTriggerI18nChangeOnAppTop()
  useLanguageFonts()
  useSetupServiceStub()
  useSecureOnBackground()
  useGlobalAppPreventScreenrecordOnDev()
  useAppPreventScreenshotOnScreen()
  useAutoGoogleSignIfPreviousSignedOnTop()
  useIntervalSyncDDefaultRPCs()
  useCheckUpgradeOnAppTop()
  useIncreaseTxCountOnAppTop({isTop: true})
  useGasAccountInfo()
  useGlobalInitOneKey()
  useRepeatDepositReports()
  useIAPListener()

  // Runs at the first draw and whenever the lock state changes, but acts only on an unlocked
  // wallet.
  useEffect(() => {
    if (isAppUnlocked) leadEmptyWalletToStart().catch(reportError)
  }, [isAppUnlocked])

  const [isLoaded, setIsLoaded] = useState(false)
  useEffect(() => {
    // Without its font the app is shown in the system's.
    const finish = () => setIsLoaded(true)
    // Both outcomes finish, because a rejection without a handler would leave the screen empty for
    // good.
    fontsLoaded.then(finish, finish)
  }, [])

  // What is hidden is drawn in the time that the password's slow hash takes.
  return <Activity mode={couldRender ? 'visible' : 'hidden'}>{isLoaded && isLanguageSettled && children}</Activity>
}

/**
 * Being async, it turns a throw from the navigation into a rejection too, so the caller's catch
 * reports both that and a failed wallet check.
 */
async function leadEmptyWalletToStart() {
  if (await isWalletEmpty()) naviReplace(RootNames.StackGetStarted, {screen: RootNames.GetStartedScreen2024})
}
