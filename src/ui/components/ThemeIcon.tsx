import type {ImageSourcePropType} from 'react-native'
import {Picture, type PictureStyle} from '@/platform/picture'
import type {IconComponent} from '../icons/glyphIcon'

interface ThemeIconProps {
  /** A picture, or an icon component. */
  src: ImageSourcePropType | IconComponent
  /** Width and height of an icon component, above `width` and `height`. */
  svgSize?: number
  width?: number
  height?: number
  /** Of an icon component: pictures keep their own colours. */
  color?: string
  style?: PictureStyle
}

export function ThemeIcon({src, svgSize, width, height, color, style}: ThemeIconProps) {
  if (typeof src !== 'function') return <Picture source={src} style={[{width, height}, style]} />
  const Icon = src
  return <Icon color={color} width={svgSize ?? width} height={svgSize ?? height} style={style} />
}
