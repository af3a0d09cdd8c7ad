/*
 * Frames its children with a thin border and round corners, and adds a faint shadow on iOS unless
 * that is disabled. The caller's `style` comes last, so it can override both.
 */
import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {osName} from '@/platform/os'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'

interface AddressItemShadowViewProps {
  style?: StyleProp<ViewStyle>
  disableShadow?: boolean
  children?: ReactNode
}

export function AddressItemShadowView({style, disableShadow = false, children}: AddressItemShadowViewProps) {
  const {styles} = useTheme2024({getStyle})
  // Where there is no shadow the entry is `false`, which React Native skips in a list of styles.
  return <View style={[styles.frame, osName() === 'ios' && !disableShadow && styles.shadow, style]}>{children}</View>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  frame: {borderWidth: 1, borderRadius: 16, borderColor: colors2024['neutral-line']},
  shadow: {boxShadow: '0 4px 10px rgba(0, 0, 0, 0.03)'},
}))
