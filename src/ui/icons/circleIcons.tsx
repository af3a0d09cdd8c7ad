/*
 * Draws icons that sit on a filled disc. `Disc` makes the frame and the circle on a square of 26,
 * and each exported icon keeps `color` for its own strokes and passes the other props on.
 */
import {Circle, Path, Svg} from 'react-native-svg'
import type {IconProps} from './glyphIcon'
import {glyphs} from './glyphs'

interface CircleIconProps extends IconProps {
  backgroundColor?: string
}

/**
 * `rest` comes after the fixed props, so a caller can replace those, even `viewBox`, which would
 * shift the drawing.
 */
function Disc({backgroundColor, width = 26, height = 26, children, ...rest}: CircleIconProps) {
  return (
    <Svg width={width} height={height} viewBox="0 0 26 26" fill="none" aria-hidden {...rest}>
      <Circle cx={13} cy={13} r={13} fill={backgroundColor} />
      {children}
    </Svg>
  )
}

const rounded = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const

/** At the end of a card that leads on. */
export function ArrowCircleCC({color, ...disc}: CircleIconProps) {
  return (
    <Disc {...disc}>
      <Path d="M10.5 6.79 16.43 12.72 10.5 18.64" stroke={color} strokeWidth={2.095} {...rounded} />
    </Disc>
  )
}

/**
 * Glyphs are drawn on a square of 24. Scaled by 0.7 that is 16.8, and (26 − 16.8) / 2 = 4.6 on
 * each side centres it; the stroke of 2 shrinks to 1.4.
 */
export function QrCircleCC({color, ...disc}: CircleIconProps) {
  return (
    <Disc {...disc}>
      <Path d={glyphs.qrCode} transform="translate(4.6 4.6) scale(0.7)" stroke={color} strokeWidth={2} {...rounded} />
    </Disc>
  )
}
