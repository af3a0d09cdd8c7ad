import {StyleSheet, View} from 'react-native'
import {type Route, TabView, type TabViewProps} from 'react-native-tab-view'
import {outOfReach} from '../layout/outOfReach'

/** Pages side by side, of which one is in sight. A browser would scroll to another one as soon as that got the focus. */
export function Pages<Page extends Route>({renderScene, ...props}: TabViewProps<Page>) {
  const {routes, index} = props.navigationState
  return (
    <TabView
      {...props}
      renderScene={scene => (
        <View style={styles.page} {...outOfReach(scene.route.key !== routes[index]?.key)}>
          {renderScene(scene)}
        </View>
      )}
    />
  )
}

const styles = StyleSheet.create({page: {flex: 1}})
