import type {ComponentType, ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {osName} from '@/platform/os'
import {TouchableView, type TouchableViewProps} from '../components/TouchableView'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

interface CardProps extends Pick<TouchableViewProps, 'onPress' | 'onLongPress'> {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  shadow?: boolean
  Component?: ComponentType<TouchableViewProps>
}

/** The card of the classic design: white in both modes. */
export function Card({children, style, shadow = false, onPress, onLongPress, Component = TouchableView}: CardProps) {
  const {styles} = useThemeStyles(getStyles)
  const shadowStyle = osName() === 'android' ? styles.androidShadow : styles.shadow
  return (
    <Component style={[styles.card, shadow && shadowStyle, style]} onPress={onPress} onLongPress={onLongPress}>
      {children}
    </Component>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {borderRadius: 8, backgroundColor: 'white', overflow: 'hidden'},
  androidShadow: {boxShadow: `0 10px 30px ${colors['blue-light-1']}`},
  shadow: {boxShadow: '0 16px 10px rgba(0, 0, 0, 0.2)'},
}))
