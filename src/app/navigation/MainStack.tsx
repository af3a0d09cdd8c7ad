/*
 * Lays out the outer stack of the wallet: nested navigators for its parts, and single screens such
 * as the scanner or a token's detail beside them, so that these can be pushed from any part.
 * Headers are off by default because a nested stack draws its own, and a single screen that wants
 * one turns it on in its options. Screens that are not navigators get their component from
 * screenOf by name. The options are made during render, from the current colours and language.
 */
import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {useTranslation} from 'react-i18next'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {headerTitle2024, useStackScreenConfig} from '@/ui/navigation/useStackScreenConfig'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {screenOf} from '../screenOf'
import {AddressNavigator} from './AddressNavigator'
import {
  AccountNavigator,
  DappsNavigator,
  GetStartedNavigator,
  HomeNonTabNavigator,
  HomeScreenNavigator,
  SettingNavigator,
  SingleAddressNavigator,
  TestkitsNavigator,
} from './smallNavigators'
import {TransactionNavigator} from './TransactionNavigator'

/**
 * Created once for the module. Created inside the component, it would be a new navigator on each
 * render, and the screens would lose their state.
 */
const Stack = createNativeStackNavigator()

/** The wallet: a stack for each part of it, and the screens that open from everywhere. */
export function MainStack({startsLocked}: {startsLocked: boolean}) {
  const {t} = useTranslation()
  const {mergeScreenOptions} = useStackScreenConfig()
  const colors = useThemeColors()
  // Shared by the three detail screens, which differ only in what they add to it. It has to set
  // headerShown, as the stack turns headers off.
  const transparent = {headerShown: true, headerTitle: '', headerStyle: {backgroundColor: 'transparent'}}

  // React Navigation reads initialRouteName when the navigator mounts, so a later change of
  // startsLocked moves nobody; leaving Unlock takes a navigation. screenOf is called on each
  // render and must give the same component for the same name, because a new one would remount the
  // screen.
  return (
    <Stack.Navigator
      // A locked wallet shows nothing else, not even for a moment.
      initialRouteName={startsLocked ? RootNames.Unlock : RootNames.StackGetStarted}
      screenOptions={{animation: 'slide_from_right', headerShown: false}}
    >
      <Stack.Screen name={RootNames.StackGetStarted} component={GetStartedNavigator} />
      <Stack.Screen name={RootNames.StackRoot} component={HomeScreenNavigator} options={{animation: 'none'}} />
      <Stack.Screen name={RootNames.StackHomeNonTab} component={HomeNonTabNavigator} options={{animation: 'none'}} />
      <Stack.Screen name={RootNames.SingleAddressStack} component={SingleAddressNavigator} />
      <Stack.Screen
        name={RootNames.Unlock}
        component={screenOf(RootNames.Unlock)}
        options={{title: '', animation: 'fade_from_bottom'}}
      />
      <Stack.Screen
        name={RootNames.NotFound}
        component={screenOf(RootNames.NotFound)}
        options={mergeScreenOptions({
          title: 'Ferno Wallet',
          headerShown: true,
          headerShadowVisible: false,
          headerTransparent: false,
          headerStyle: {backgroundColor: colors['neutral-bg-1']},
        })}
      />
      <Stack.Screen name={RootNames.StackTestkits} component={TestkitsNavigator} />
      <Stack.Screen name={RootNames.AccountTransaction} component={AccountNavigator} />
      <Stack.Screen name={RootNames.StackTransaction} component={TransactionNavigator} />
      <Stack.Screen name={RootNames.StackSettings} component={SettingNavigator} />
      <Stack.Screen name={RootNames.StackAddress} component={AddressNavigator} />
      <Stack.Screen name={RootNames.StackDapps} component={DappsNavigator} />
      <Stack.Screen
        name={RootNames.NftDetail}
        component={screenOf(RootNames.NftDetail)}
        options={mergeScreenOptions(transparent)}
      />
      <Stack.Screen
        name={RootNames.DeFiDetail}
        component={screenOf(RootNames.DeFiDetail)}
        options={mergeScreenOptions(transparent, {headerLeft: () => null})}
      />
      <Stack.Screen
        name={RootNames.TokenDetail}
        component={screenOf(RootNames.TokenDetail)}
        options={mergeScreenOptions(transparent, {headerTitleAlign: 'left'})}
      />
      <Stack.Screen
        name={RootNames.Scanner}
        component={screenOf(RootNames.Scanner)}
        options={mergeScreenOptions({
          title: t('page.scan.title'),
          headerShown: true,
          headerShadowVisible: false,
          headerStyle: {backgroundColor: colors['neutral-black']},
          headerTintColor: colors['neutral-title-2'],
          headerTitleStyle: headerTitle2024(colors['neutral-title-2']),
        })}
      />
    </Stack.Navigator>
  )
}
