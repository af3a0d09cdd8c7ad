import {type RootName, RootNames} from '@/core/foundation/navigation/RootNames'
import {makeTxPageBackgroundColors} from '../theme/makeTxPageBackgroundColors'
import {ThemeColors} from '../theme/ThemeColors'
import {ThemeColors2024} from '../theme/ThemeColors2024'
import type {BinaryMode} from '../theme/themeMode'

/** How the system bars look over a screen. */
export interface ScreenStatusBarSpec {
  barStyle: 'light-content' | 'dark-content'
  iosStatusBarStyle: 'light' | 'dark'
  androidStatusBarBg: string
}

type SpecName = RootName | '@default' | '@openeddapp'
type Specs = Partial<Record<SpecName, ScreenStatusBarSpec>> & Record<'@default' | '@openeddapp', ScreenStatusBarSpec>

const {History, MultiAddressHistory, HistoryDetail, HistoryLocalDetail, Settings} = RootNames
const {Home, SingleAddressHome, TokenDetail, Scanner, BatchRevoke} = RootNames
const {GetStartedScreen2024, NewUserGetStarted2024, Unlock, SetBiometricsAuthentication} = RootNames
const {SendNFT, Receive, ZodOveraze} = RootNames
const {GetStarted, ImportWatchAddress, ImportSafeAddress, ImportSuccess, SetPassword} = RootNames

const SPECS = {light: makeSpecs('light'), dark: makeSpecs('dark')}

/** Every other screen has the default. */
function makeSpecs(mode: BinaryMode): Specs {
  const isLight = mode === 'light'
  const colors = ThemeColors[mode]
  const colors2024 = ThemeColors2024[mode]
  const iosStatusBarStyle = isLight ? 'dark' : 'light'
  const over = (androidStatusBarBg: string): ScreenStatusBarSpec => {
    return {barStyle: isLight ? 'dark-content' : 'light-content', iosStatusBarStyle, androidStatusBarBg}
  }
  const each = (names: readonly RootName[], spec: ScreenStatusBarSpec) =>
    Object.fromEntries(names.map(name => [name, spec]))

  const plain = over(colors['neutral-bg-1'])
  return {
    '@default': over(colors2024['neutral-bg-1']),
    '@openeddapp': plain,
    ...each([GetStartedScreen2024, NewUserGetStarted2024, Unlock, SetBiometricsAuthentication], plain),
    ...each(
      [History, MultiAddressHistory, HistoryDetail, HistoryLocalDetail, Settings],
      over(makeTxPageBackgroundColors({isLight, colors2024})),
    ),
    ...each([Home, SingleAddressHome, TokenDetail, Scanner, BatchRevoke], over('transparent')),
    ...each([SendNFT, Receive, ZodOveraze], isLight ? over(colors['neutral-card2']) : plain),
    GnosisTransactionQueue: over(colors['neutral-card2']),
    DappWebViewStubOnHome: plain,
    ...each([GetStarted, ImportWatchAddress, ImportSafeAddress, ImportSuccess, SetPassword], {
      ...over(colors['blue-default']),
      barStyle: 'light-content',
    }),
  }
}

interface StatusBarQuery {
  screenName?: SpecName
  isDarkTheme?: boolean
  /** A page of the dapp browser lies over the screen. */
  isShowingDappCard?: boolean
}

export function getScreenStatusBarConf({screenName = '@default', isDarkTheme, isShowingDappCard}: StatusBarQuery = {}) {
  const rootSpecs = SPECS[isDarkTheme ? 'dark' : 'light']
  const screenSpec = rootSpecs[isShowingDappCard ? '@openeddapp' : screenName] ?? rootSpecs['@default']
  return {
    rootSpecs,
    screenSpec,
    navStatusBarBackground: screenSpec.androidStatusBarBg,
    navStatusBarStyle: screenSpec.iosStatusBarStyle,
  }
}
