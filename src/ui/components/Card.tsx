/*
 * Draws a bordered, rounded box around its children and hands both press handlers to the component
 * that forms the box. The styles of the caller come after the card's own and so win over them.
 */
import type {ComponentType, ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {RcArrowRight} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {TouchableView, type TouchableViewProps} from './TouchableView'

interface CardProps extends Pick<TouchableViewProps, 'onPress' | 'onLongPress'> {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /**
   * Forms the box in place of `TouchableView`. It must apply the `style` and the press handlers it
   * gets, or the card loses its look or its presses.
   */
  Component?: ComponentType<TouchableViewProps>
  /**
   * Independent of `onPress`: a card that can be pressed shows no arrow unless asked to.
   */
  hasArrow?: boolean
  arrowStyle?: StyleProp<ViewStyle>
}

/** The card of the 2024 design. */
export function Card({
  children,
  style,
  onPress,
  onLongPress,
  Component = TouchableView,
  hasArrow = false,
  arrowStyle,
}: CardProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Component style={[styles.card, style]} onPress={onPress} onLongPress={onLongPress}>
      {children}
      {hasArrow && (
        <View style={[styles.arrow, arrowStyle]}>
          <RcArrowRight width={18} height={18} />
        </View>
      )}
    </Component>
  )
}

/**
 * The arrow is absolute, so it takes no room from the children, and `justifyContent` centres it
 * vertically.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    position: 'relative',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    padding: 24,
    borderRadius: 30,
    borderWidth: 1,
    borderStyle: 'solid',
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  arrow: {position: 'absolute', right: 24},
}))
