import {NavigationContainer} from '@react-navigation/native'
import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {Text} from 'react-native'

const Stack = createNativeStackNavigator()

/** The least that an app with this navigator can be: what the wallet's start is measured against. */
export function Root() {
  return (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Empty" component={EmptyScreen} />
      </Stack.Navigator>
    </NavigationContainer>
  )
}

function EmptyScreen() {
  return <Text>Empty</Text>
}
