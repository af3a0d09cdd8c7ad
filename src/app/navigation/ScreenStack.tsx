import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack'
import type {ScreenName} from '@/core/foundation/navigation/RootNames'
import {HeaderTitleText} from '@/ui/navigation/HeaderTitleText'
import {screenOf} from '../screenOf'

const Stack = createNativeStackNavigator()

export type StackRoute = readonly [name: ScreenName, options?: NativeStackNavigationOptions]

interface ScreenStackProps {
  /** The first one is shown first. */
  routes: readonly StackRoute[]
  screenOptions?: NativeStackNavigationOptions
}

/** A stack of screens that the features bring. */
export function ScreenStack({routes, screenOptions}: ScreenStackProps) {
  return (
    <Stack.Navigator>
      {routes.map(([name, options]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={screenOf(name)}
          options={withFittingTitle({...screenOptions, ...options})}
        />
      ))}
    </Stack.Navigator>
  )
}

/** The navigator's own title runs into the buttons when it is long, and is a heading even when it is empty. */
function withFittingTitle(options: NativeStackNavigationOptions): NativeStackNavigationOptions {
  const {headerTitle, headerTitleStyle, title} = options
  if (typeof headerTitle === 'function') return options
  return {
    ...options,
    title: title ?? headerTitle,
    headerTitle: ({children, tintColor}) => (
      <HeaderTitleText style={[{fontFamily: 'SF Pro', color: tintColor}, headerTitleStyle]}>
        {headerTitle ?? children}
      </HeaderTitleText>
    ),
  }
}
