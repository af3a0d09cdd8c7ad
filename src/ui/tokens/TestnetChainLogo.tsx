import type {StyleProp, ViewStyle} from 'react-native'
import Svg, {Circle, Text} from 'react-native-svg'
import {FontNames} from '../theme/FontNames'
import {chainInitials} from './chainInitials'

interface TestnetChainLogoProps {
  name: string
  size?: number
  style?: StyleProp<ViewStyle>
}

/** Custom networks have no logo: a grey disc with the beginning of the name. */
export function TestnetChainLogo({name, size = 20, style}: TestnetChainLogoProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 32 32" style={[{width: size, height: size}, style]}>
      <Circle cx={16} cy={16} r={16} fill="#6A7587" />
      <Text x={16} y={20} textAnchor="middle" fill="white" fontSize={12} fontFamily={FontNames.sf_pro_rounded_regular}>
        {chainInitials(name)}
      </Text>
    </Svg>
  )
}
