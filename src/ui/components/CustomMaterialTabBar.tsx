/*
 * Draws the tabs and a moving indicator for a tab view that owns the state. A press asks for
 * another page through `jumpTo`, and the tab view then passes back a new `index`, which recolours
 * the labels. The indicator instead follows the animated `position`, so it also moves along while
 * a page is being dragged.
 */
import {Animated, View} from 'react-native'
import type {NavigationState, Route, SceneRendererProps} from 'react-native-tab-view'
import {SWITCH_HEADER_HEIGHT} from '../layout/layouts'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {MAX_SCALE_IN_BOX, Text} from './Text'
import {TouchableView} from './TouchableView'

export const TAB_BAR_HEIGHT = SWITCH_HEADER_HEIGHT - 14

interface CustomMaterialTabBarProps extends SceneRendererProps {
  navigationState: NavigationState<Route>
  /** Runs before the pages move. */
  onTabPress?: () => void
}

/** For the `renderTabBar` of a `TabView`: tabs of equal width that show their route's `title`. */
export function CustomMaterialTabBar(props: CustomMaterialTabBarProps) {
  // `layout.width` is divided by the number of routes to place the indicator, so the bar must be
  // as wide as the tab view.
  const {navigationState, position, layout, jumpTo, onTabPress} = props
  const {styles} = useTheme2024({getStyle})
  const {routes, index} = navigationState
  return (
    <View role="tablist" style={styles.bar}>
      {routes.map(({key, title}, place) => (
        <TouchableView
          key={key}
          role="tab"
          aria-selected={place === index}
          pressOpacity={1}
          style={styles.tab}
          onPress={() => {
            // Runs on a press on the active tab too.
            onTabPress?.()
            jumpTo(key)
          }}
        >
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
            style={[styles.label, place === index && styles.activeLabel]}
          >
            {title}
          </Text>
        </TouchableView>
      ))}
      <Indicator position={position} tabWidth={layout.width / routes.length} />
    </View>
  )
}

/** A bar under the middle half of the active tab. It follows the pages while they move. */
function Indicator({position, tabWidth}: Pick<SceneRendererProps, 'position'> & {tabWidth: number}) {
  const {styles} = useTheme2024({getStyle})
  // The range names two tabs but serves more, because `interpolate` goes on in a straight line
  // beyond its ends. With three tabs in a width of 360, `tabWidth` is 120: the bar is 60 wide and
  // starts at 30, and position 2 moves it by 240 to 270, under the third tab.
  const translateX = position.interpolate({inputRange: [0, 1], outputRange: [0, tabWidth]})
  return (
    <Animated.View style={[styles.indicator, {left: tabWidth / 4, width: tabWidth / 2, transform: [{translateX}]}]} />
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  bar: {height: TAB_BAR_HEIGHT, flexDirection: 'row'},
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8, paddingBottom: 4},
  label: {...roundedFont(20, '800', 24), color: colors2024['neutral-secondary']},
  activeLabel: {color: colors2024['neutral-title-1']},
  indicator: {
    position: 'absolute',
    bottom: 0,
    height: 4,
    borderRadius: 2,
    backgroundColor: colors2024['brand-default'],
  },
}))
