import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import {useIsFocused} from '@react-navigation/native'
import type {PropsWithChildren} from 'react'
import {StyleSheet, View} from 'react-native'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {outOfReach} from '@/ui/layout/outOfReach'
import {MainStack} from './MainStack'
import {BrowserNavigator} from './smallNavigators'

const Tabs = createBottomTabNavigator()

/** The wallet and the dapp browser lie side by side: what is not in front keeps its state. */
export function RootTabs({startsLocked}: {startsLocked: boolean}) {
  return (
    <Tabs.Navigator
      tabBar={() => null}
      screenOptions={{headerShown: false}}
      screenLayout={({children}) => <Tab>{children}</Tab>}
    >
      <Tabs.Screen name={RootNames.StackMain}>{() => <MainStack startsLocked={startsLocked} />}</Tabs.Screen>
      <Tabs.Screen name={RootNames.StackBrowser} component={BrowserNavigator} />
    </Tabs.Navigator>
  )
}

/** In a browser the hidden one still lies behind the other, where a dapp's page would get what is typed. */
function Tab({children}: PropsWithChildren) {
  return (
    <View style={styles.tab} {...outOfReach(!useIsFocused())}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({tab: {flex: 1}})
