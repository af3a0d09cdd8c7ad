import Svg, {Circle, Path, Rect} from 'react-native-svg'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {glyphs} from '@/ui/icons/glyphs'
import {makeThemeIcon} from '@/ui/icons/themeIcons'

function defaultPicture(ground: string, line: string): IconComponent {
  return props => (
    <Svg width="100%" height="100%" viewBox="-12 -12 48 48" aria-hidden {...props}>
      {/* It reaches beyond the square, to fill a box of any shape. */}
      <Rect x={-200} y={-200} width={424} height={424} fill={ground} />
      <Path d={glyphs.image} fill="none" stroke={line} strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  )
}

function playMark(disc: string, arrow: string): IconComponent {
  return props => (
    <Svg viewBox="-12 -12 48 48" aria-hidden {...props}>
      <Circle cx={12} cy={12} r={20} fill={disc} />
      <Path d={glyphs.play} fill={arrow} />
    </Svg>
  )
}

const IconNFTLight = defaultPicture('#E0E5EC', '#6A7587')
const IconNFTDark = defaultPicture('#363A4A', '#BABEC5')
const IconPlayLight = playMark('rgba(255, 255, 255, 0.9)', '#192945')
const IconPlayDark = playMark('rgba(19, 20, 26, 0.8)', '#F7FAFC')

/** It fills its box unless it is given a size. */
export const IconDefaultNFT = makeThemeIcon(IconNFTLight, IconNFTDark)
export const IconPlay = makeThemeIcon(IconPlayLight, IconPlayDark)
/** Stands beside the number of copies. */
export const IconNumberNFT = glyphIcon('layers')
