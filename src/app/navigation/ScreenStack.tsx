import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack'
import type {RootName} from '@/core/foundation/navigation/RootNames'
import {screenOf} from '../screenOf'

const Stack = createNativeStackNavigator()

export type StackRoute = readonly [name: RootName, options?: NativeStackNavigationOptions]

interface ScreenStackProps {
  /** The first one is shown first. */
  routes: readonly StackRoute[]
  screenOptions?: NativeStackNavigationOptions
}

/** A stack of screens that the features bring. */
export function ScreenStack({routes, screenOptions}: ScreenStackProps) {
  return (
    <Stack.Navigator screenOptions={screenOptions}>
      {routes.map(([name, options]) => (
        <Stack.Screen key={name} name={name} component={screenOf(name)} options={options} />
      ))}
    </Stack.Navigator>
  )
}
