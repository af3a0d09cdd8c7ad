import {useCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {type RootName, RootNames} from '@/core/foundation/navigation/RootNames'
import {useSensitiveGlobalModalsOpened} from '@/ui/sheets/global/useSensitiveGlobalModalsOpened'

/** What iOS shows over a screen while it is being captured. */
export enum ProtectType {
  NONE = 0,
  SafeTipModal = 1,
}

export interface SecurityTipContext {
  /** The app's navigation; null while it is not ready. */
  navigation: {goBack: () => void} | null
}

export interface ProtectedScreenConf {
  iosBlurType: ProtectType
  /** A screenshot taken here brings up a warning. */
  warningScreenshotBackup: boolean
  /** What the OK button of the alert does. */
  onOk: (context: SecurityTipContext) => void
}

/** They show a seed phrase or a private key. */
const SECRET_SCREENS: readonly (string | undefined)[] = [
  RootNames.CreateMnemonic,
  RootNames.ImportMnemonic,
  RootNames.ImportPrivateKey,
  RootNames.ImportMnemonic2024,
  RootNames.ImportPrivateKey2024,
  RootNames.CreateMnemonicBackup,
  RootNames.CreateMnemonicVerify,
  RootNames.BackupMnemonic,
  RootNames.BackupPrivateKey,
] satisfies RootName[]

export function getAtSensitveScreenInfo($routeName: string | undefined) {
  const _atSensitiveScreen = SECRET_SCREENS.includes($routeName)
  const $protectedConf: ProtectedScreenConf = {
    iosBlurType: _atSensitiveScreen ? ProtectType.SafeTipModal : ProtectType.NONE,
    warningScreenshotBackup: _atSensitiveScreen,
    onOk: ({navigation}) => navigation?.goBack(),
  }
  return {$routeName, $protectedConf, _atSensitiveScreen}
}

/** Whether something is on the screen that must not be captured: a secret screen or a sheet marked so. */
export function useAtSensitiveScene() {
  const {currentRouteName} = useCurrentRouteName()
  const {anySensitiveModalOpened} = useSensitiveGlobalModalsOpened()
  const info = getAtSensitveScreenInfo(currentRouteName)
  return {...info, anySensitiveModalOpened, atSensitiveScene: info._atSensitiveScreen || anySensitiveModalOpened}
}
