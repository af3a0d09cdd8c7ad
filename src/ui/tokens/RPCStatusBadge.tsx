import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {useCustomRPCStatus} from '@/core/chains/useCustomRPC'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'

export interface RPCStatusBadgeProps {
  chainEnum?: ChainEnum
  size?: number
  style?: StyleProp<ViewStyle>
  badgeSize?: number
  badgeStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Marks a chain icon with a dot once the chain's custom endpoint has answered, or failed to. */
export function RPCStatusBadge({chainEnum, size, style, badgeSize, badgeStyle, children}: RPCStatusBadgeProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const status = useCustomRPCStatus(chainEnum)
  const dotSize = badgeSize !== undefined && {width: badgeSize, height: badgeSize}
  return (
    <View style={[styles.box, size !== undefined && {width: size, height: size}, style]}>
      {children}
      {status && (
        <View
          style={[
            styles.dot,
            {backgroundColor: colors[status === 'error' ? 'red-default' : 'green-default']},
            badgeStyle,
            dotSize,
          ]}
        />
      )}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {position: 'relative'},
  dot: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 12,
    height: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors['neutral-title-2'],
  },
}))
