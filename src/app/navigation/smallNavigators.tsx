/*
 * Draws the stacks that need little more than a list of routes. A navigator hands ScreenStack
 * pairs of a route name and, where needed, options of its own, next to the options for the whole
 * stack. Titles and colours come from hooks, so they are read while drawing and not when the
 * module loads.
 */
import {useTranslation} from 'react-i18next'
import {osName} from '@/platform/os'
import {makeHeadersPresets} from '@/ui/navigation/makeHeadersPresets'
import {useStackScreenConfig} from '@/ui/navigation/useStackScreenConfig'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {ScreenStack} from './ScreenStack'

/**
 * Several stacks share this object, so it must not be changed in place; a stack that needs more
 * options spreads it into a new one.
 */
const noHeader = {headerShown: false}

export function GetStartedNavigator() {
  return <ScreenStack routes={[['GetStartedScreen2024'], ['GetStarted']]} screenOptions={noHeader} />
}

export function HomeScreenNavigator() {
  return <ScreenStack routes={[['Home'], ['DappWebViewStubOnHome']]} screenOptions={noHeader} />
}

export function HomeNonTabNavigator() {
  const {t} = useTranslation()
  return <ScreenStack routes={[['Search', {title: t('page.home.services.search')}]]} screenOptions={noHeader} />
}

export function SingleAddressNavigator() {
  const {mergeScreenOptions} = useStackScreenConfig()
  // The empty headerTitle is needed because React Navigation would otherwise fall back to the
  // title and then to the name of the route.
  return <ScreenStack routes={[['SingleAddressHome', mergeScreenOptions({headerShown: true, headerTitle: ''})]]} />
}

export function AccountNavigator() {
  const {t} = useTranslation()
  const title = t('screens.accountStackTitle.MyBundle')
  // usePlainHeader is a hook although it stands inside the markup, so it has to run on every draw
  // and cannot be moved behind a condition.
  return <ScreenStack routes={[['MyBundle', {title}]]} screenOptions={usePlainHeader()} />
}

function useDappsTitle() {
  const {t} = useTranslation()
  // iOS gets a different title from the other systems. DappsNavigator and BrowserNavigator both
  // take it from here, which keeps them alike.
  return t(osName() === 'ios' ? 'screens.dappsStackTitle.Explore' : 'page.home.services.dapps')
}

export function DappsNavigator() {
  const title = useDappsTitle()
  // The two routes differ in their headers: Dapps hides its own, while FavoriteDapps takes the
  // merged options. That is why noHeader stands at the route here and not at the stack.
  const {mergeScreenOptions2024} = useStackScreenConfig()
  return (
    <ScreenStack
      screenOptions={{gestureEnabled: false}}
      routes={[
        ['Dapps', {...noHeader, title}],
        ['FavoriteDapps', mergeScreenOptions2024([])],
      ]}
    />
  )
}

/** A transparent header with a light title, on a screen that no gesture closes. */
function usePlainHeader() {
  const {mergeScreenOptions} = useStackScreenConfig()
  return mergeScreenOptions({gestureEnabled: false, headerTitleStyle: {fontWeight: 'normal'}})
}

export function SettingNavigator() {
  const {t} = useTranslation()
  const {mergeScreenOptions, mergeScreenOptions2024} = useStackScreenConfig()
  const {colors, colors2024} = useTheme2024()
  const {withBgCard2} = makeHeadersPresets({colors, colors2024})
  // The tint and the title take the same colour, so that the buttons and the text of the header
  // match. Of the routes below, SetPassword alone uses it.
  const onBlue = {headerTintColor: colors['neutral-title2'], headerTitleStyle: {color: colors['neutral-title2']}}
  // SetPassword comes in with a fade from the bottom, and when it replaces another screen, the pop
  // setting makes that look like going back.
  return (
    <ScreenStack
      screenOptions={mergeScreenOptions({gestureEnabled: false})}
      routes={[
        ['Settings', mergeScreenOptions2024([{headerTitle: t('page.setting.screenTitle')}])],
        ['SetPassword', {title: '', ...onBlue, animation: 'fade_from_bottom', animationTypeForReplace: 'pop'}],
        ['CustomTestnet', mergeScreenOptions(withBgCard2, {title: t('page.customRpc.EditCustomTestnetModal.title')})],
      ]}
    />
  )
}

export function BrowserNavigator() {
  const title = useDappsTitle()
  return (
    <ScreenStack
      screenOptions={noHeader}
      routes={[
        ['BrowserScreen', {title}],
        ['BrowserManageScreen', {animation: 'none'}],
      ]}
    />
  )
}

export function TestkitsNavigator() {
  // The status bar colour depends on the theme, so the options of this stack are put together
  // while drawing. In screens.ts the first route below loads the same component as
  // GetStartedScreen2024.
  const colors = useThemeColors()
  return (
    <ScreenStack
      screenOptions={{...noHeader, statusBarBackgroundColor: colors['blue-default']}}
      routes={[
        ['NewUserGetStarted2024'],
        ['DevUIFontShowCase'],
        ['DevUIFormShowCase'],
        ['DevUIAccountShowCase'],
        ['DevUIScreenContainerShowCase'],
        ['DevUIDapps'],
        ['DevDataSQLite'],
      ]}
    />
  )
}
