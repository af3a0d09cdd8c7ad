import type {FunctionComponent} from 'react'
import Svg, {Path, type SvgProps} from 'react-native-svg'
import {type GlyphName, glyphs} from './glyphs'

export interface IconProps extends SvgProps {
  color?: string
}

export type IconComponent = FunctionComponent<IconProps>

interface GlyphOptions {
  /** Of an icon that is drawn in colours of its own. */
  color?: string
  size?: number
  strokeWidth?: number
  /** Fills the outline instead of drawing it. */
  filled?: boolean
}

/** An icon component for one drawing. Screen readers skip it: the control around it has the label. */
export function glyphIcon(name: GlyphName, drawn: GlyphOptions = {}): IconComponent {
  return props => <Glyph name={name} drawn={drawn} {...props} />
}

interface GlyphProps extends IconProps {
  name: GlyphName
  drawn: GlyphOptions
}

/** In a browser a long text beside it would squeeze it. */
const rigid = {flexShrink: 0}

function Glyph({name, drawn, color: given, width, height, style, ...rest}: GlyphProps) {
  const color = given ?? drawn.color
  const size = drawn.size ?? 24
  return (
    <Svg
      width={width ?? size}
      height={height ?? size}
      viewBox="0 0 24 24"
      fill="none"
      aria-hidden
      style={[rigid, style]}
      {...rest}
    >
      <Path
        d={glyphs[name]}
        fill={drawn.filled ? color : 'none'}
        stroke={color ?? 'currentColor'}
        strokeWidth={drawn.strokeWidth ?? 2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
