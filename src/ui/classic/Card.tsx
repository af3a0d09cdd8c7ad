import type {ComponentType, ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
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
export function Card({children, style, shadow = false, onPress, onLongPress, Component}: CardProps) {
  const {styles} = useThemeStyles(getStyles)
  const cardStyle = [styles.card, shadow && (osName() === 'android' ? styles.androidShadow : styles.shadow), style]
  if (!Component && !onPress && !onLongPress) return <View style={cardStyle}>{children}</View>
  const Container = Component ?? TouchableView
  return (
    <Container style={cardStyle} onPress={onPress} onLongPress={onLongPress}>
      {children}
    </Container>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {borderRadius: 8, backgroundColor: 'white', overflow: 'hidden'},
  androidShadow: {boxShadow: `0 10px 30px ${colors['blue-light-1']}`},
  shadow: {boxShadow: '0 16px 10px rgba(0, 0, 0, 0.2)'},
}))
