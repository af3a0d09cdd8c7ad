/*
 * Describes the screens for sending, history, trading and approvals as lists of routes that
 * ScreenStack turns into one stack. Each list comes from a hook that mixes translated titles with
 * header presets and colours of the current theme. Trade screens and the two history lists replace
 * the plain title by an account switcher; the others show text. ScreenStack lays a route's options
 * over the stack's without a deep merge, so a headerStyle given by a route replaces the stack's as
 * a whole.
 */
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack'
import {useTranslation} from 'react-i18next'
import {makeHeadersPresets} from '@/ui/navigation/makeHeadersPresets'
import {headerTitle2024, useStackScreenConfig} from '@/ui/navigation/useStackScreenConfig'
import {makeTxPageBackgroundColors} from '@/ui/theme/makeTxPageBackgroundColors'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {type HeaderParts, headerPart} from './headerPart'
import {ScreenStack, type StackRoute} from './ScreenStack'

/**
 * Taken from the props of the header part, so the compiler refuses a scene that the switcher does
 * not know.
 */
type Scene = HeaderParts['ScreenHeaderAccountSwitcher']['forScene']

/** Everything that makes a transaction or looks back on one. */
export function TransactionNavigator() {
  const {mergeScreenOptions} = useStackScreenConfig()
  const {withBgCard2} = usePresets()
  // The lists are hooks, so their calls must stay unconditional and in order. SendTo comes first
  // and is the screen that opens unless another one is named.
  return (
    <ScreenStack
      screenOptions={mergeScreenOptions({gestureEnabled: false}, withBgCard2, {headerShadowVisible: false})}
      routes={[...useSendRoutes(), ...useHistoryRoutes(), ...useTradeRoutes(), ...useOtherRoutes()]}
    />
  )
}

function usePresets() {
  return makeHeadersPresets(useTheme2024())
}

/** The title names the account that the screen acts for, and lets people choose another one. */
function switcher(title: string, forScene: Scene, isOn: boolean): NativeStackNavigationOptions {
  // The navigator hands the title to headerTitle as children, which is how the text gets into the
  // switcher. As headerTitle is a function here, ScreenStack leaves these options as they are and
  // does not wrap them in its own title.
  const headerTitle = headerPart('ScreenHeaderAccountSwitcher', ({children}: {children: string}) => ({
    titleText: children,
    forScene,
    disableSwitch: !isOn,
  }))
  return {title, headerTitle}
}

function useSendRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions} = useStackScreenConfig()
  const {colors2024} = useTheme2024()
  // Without a weight, headerTitle2024 uses its own default; only WhitelistInput asks for '800'.
  const titled = (title: string, weight?: '800') =>
    mergeScreenOptions({title, headerTitleStyle: headerTitle2024(colors2024['neutral-title-1'], weight)})
  return [
    ['SendTo', titled(t('page.signTx.send.sendTo'))],
    ['SendHistory', titled(t('screens.transactionStackTitle.SendHistory'))],
    ['SendInput', titled(t('page.signTx.send.sendTo'))],
    ['WhitelistInput', titled(t('screens.transactionStackTitle.WhitelistInput'), '800')],
    ['SelectImportAddress', titled(t('screens.transactionStackTitle.SelectImportAddress'))],
    ['SelectTypeAddress', titled('')],
    ['Send', titled(t('page.home.services.send'))],
    ['MultiSend', titled(t('page.home.services.send'))],
    ['SendNFT', titled(t('page.home.services.send'))],
    ['Receive', titled(t('page.home.services.receive'))],
  ]
}

function useHistoryRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions} = useStackScreenConfig()
  const {colors, colors2024, isLight} = useTheme2024()
  const {withBgCard2} = usePresets()
  const look = classicLook(colors['neutral-title-1'])
  const onPage = {headerStyle: {backgroundColor: makeTxPageBackgroundColors({isLight, colors2024})}}
  // One object for both detail screens, which works because ScreenStack copies options before it
  // changes them. The header is neutral-bg-2 in the light theme and neutral-bg-1 in the dark one.
  const detail = mergeScreenOptions(look, {
    title: '',
    headerStyle: {backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1']},
  })
  // Both lists use the switcher, but only MultiAddressHistory lets the account be changed: true
  // becomes disableSwitch: false. A plain spread is enough, as onPage shares no key with what the
  // switcher returns.
  return [
    ['MultiAddressHistory', {...switcher(t('page.transactions.title'), 'MultiHistory', true), ...onPage}],
    ['History', {...switcher(t('page.transactions.title'), 'History', false), ...onPage}],
    [
      'HistoryFilterScam',
      mergeScreenOptions(withBgCard2, look, {
        title: t('page.transactions.filterScam.title'),
        headerStyle: {backgroundColor: colors2024['neutral-bg-1']},
      }),
    ],
    ['HistoryDetail', detail],
    ['HistoryLocalDetail', detail],
    ['GnosisTransactionQueue', mergeScreenOptions(withBgCard2, {title: t('page.home.services.queue')})],
  ]
}

function useTradeRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions, mergeScreenOptions2024} = useStackScreenConfig()
  const single = (title: string) => switcher(title, 'MakeTransactionAbout', false)
  const all = (title: string) => switcher(title, 'MakeTransactionAbout', true)
  // Each trade has two routes with the same title and scene. The Multi one can switch accounts,
  // the other only shows the account. Note that mergeScreenOptions2024 takes an array,
  // mergeScreenOptions separate arguments.
  return [
    ['Swap', mergeScreenOptions2024([single(t('page.swap.title'))])],
    ['MultiSwap', mergeScreenOptions2024([all(t('page.swap.title'))])],
    ['Bridge', mergeScreenOptions2024([single(t('page.bridge.title'))])],
    ['MultiBridge', mergeScreenOptions2024([all(t('page.bridge.title'))])],
    ['Buy', mergeScreenOptions(single(t('page.buy.title')))],
    ['MultiBuy', mergeScreenOptions(all(t('page.buy.title')))],
  ]
}

function useOtherRoutes(): StackRoute[] {
  const {t} = useTranslation()
  const {mergeScreenOptions} = useStackScreenConfig()
  const {colors} = useTheme2024()
  const {withBgCard1_2024, withBgCard2_2024} = usePresets()
  const look = classicLook(colors['neutral-title-1'])
  const transparent = {headerStyle: {backgroundColor: 'transparent'}}
  return [
    ['Approvals', mergeScreenOptions(withBgCard2_2024, transparent, {title: t('page.home.services.approvals')})],
    [
      'BatchRevoke',
      mergeScreenOptions(withBgCard2_2024, transparent, {title: t('screens.transactionStackTitle.BatchRevoke')}),
    ],
    ['ZodOveraze', mergeScreenOptions(withBgCard2_2024, look, transparent, {title: 'ZodOveraze'})],
    ['CopyTrading', mergeScreenOptions(withBgCard1_2024, look, {title: t('page.home.services.copyTrading')})],
    ['CopyTradingTokenDetail', mergeScreenOptions({headerTitle: '', headerTitleAlign: 'left'})],
  ]
}

/** The 2024 title in the colour of the classic palette. */
function classicLook(color: string): NativeStackNavigationOptions {
  // The colour is given twice because ScreenStack applies headerTitleStyle after the tint: the
  // tint is for the buttons, the style for the text.
  return {headerTintColor: color, headerTitleStyle: headerTitle2024(color)}
}
