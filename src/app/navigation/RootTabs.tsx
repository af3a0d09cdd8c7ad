import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {MainStack} from './MainStack'
import {BrowserNavigator} from './smallNavigators'

const Tabs = createBottomTabNavigator()

/** The wallet and the dapp browser lie side by side: what is not in front keeps its state. */
export function RootTabs({startsLocked}: {startsLocked: boolean}) {
  return (
    <Tabs.Navigator tabBar={() => null} screenOptions={{headerShown: false}}>
      <Tabs.Screen name={RootNames.StackMain}>{() => <MainStack startsLocked={startsLocked} />}</Tabs.Screen>
      <Tabs.Screen name={RootNames.StackBrowser} component={BrowserNavigator} />
    </Tabs.Navigator>
  )
}
