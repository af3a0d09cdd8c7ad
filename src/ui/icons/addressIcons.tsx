/*
 * Binds drawings to colours once, when the module loads, and exports the resulting components.
 * Plain glyph icons take their colour from the caller, or else the default given here, if there is
 * one. Those made by `makeThemeIconFromCC` ask the theme at each draw instead. The shield with the
 * padlock has paths of its own, since it needs two colours and a glyph is a single path in one.
 */
import type {ComponentType} from 'react'
import {Path, Svg} from 'react-native-svg'
import {ThemeColors} from '../theme/ThemeColors'
import {glyphIcon, type IconComponent, type IconProps} from './glyphIcon'
import {makeThemeIconFromCC} from './themeIcons'

/**
 * Read from the light palette at load, so icons with these defaults keep them when the theme turns
 * dark.
 */
const grey = ThemeColors.light['neutral-foot']
const blue = ThemeColors.light['blue-default']
const red = ThemeColors.light['red-default']

export const RcIcoAddSeed = glyphIcon('circlePlus', {color: grey})
/**
 * The same drawing as the one before, but with no default: without a `color` from the caller its
 * outline is `currentColor`.
 */
export const RcIconAddCircle = glyphIcon('circlePlus')
export const RcIconAddressDelete = glyphIcon('trash', {color: red})
export const RcIconAddressDetailEdit = glyphIcon('pencil')
/**
 * `filled` paints the inside in the same blue as the outline.
 */
export const RcIconAddressPinned = glyphIcon('pin', {color: blue, filled: true})
export const RcIconAddressRight = glyphIcon('chevronRight', {color: grey})
export const RcIconAddressWhitelistCC = glyphIcon('shieldCheck')
export const RcIconCreateSeed = glyphIcon('sprout')
export const RcIconScannerCC = glyphIcon('scanLine')
export const RcIconScannerDownArrowCC = glyphIcon('scanQrCode')
export const RcIconTagYou = glyphIcon('userRoundCheck', {color: blue})
export const RcIconTagNotYou = glyphIcon('userRoundX', {color: grey})
export const RcIconWatchAddress = glyphIcon('eye', {color: grey})

/** In the theme's text colour. */
const inBodyColor = (Icon: IconComponent) => makeThemeIconFromCC(Icon, 'neutral-body')

/**
 * For these a caller's `color` has no effect, unlike for the icons above, because the theme's
 * colour is set last.
 */
export const WalletSVG = inBodyColor(glyphIcon('wallet'))
export const HardwareSVG = inBodyColor(glyphIcon('usb'))
export const ImportAddressSVG = inBodyColor(glyphIcon('download'))
export const CreateAddressSVG = inBodyColor(glyphIcon('circlePlus'))
export const PrivateKeySVG = inBodyColor(glyphIcon('keyRound'))
export const SeedPhraseSVG = inBodyColor(glyphIcon('sprout'))
/**
 * The drawings of the two icons above, with a literal colour in place of a palette name. A
 * caller's `color` is overridden here too.
 */
export const PrivateKeySVGLight = makeThemeIconFromCC(glyphIcon('keyRound'), '#ffffff')
export const SeedPhraseSVGLight = makeThemeIconFromCC(glyphIcon('sprout'), '#ffffff')

export const RcEditPenCC = glyphIcon('pencil')
export const RcIconCheckedFilledCC = glyphIcon('circleCheck')
export const RcIconUnCheckCC = glyphIcon('circle')

/**
 * `color`, from `IconProps`, fills the shield itself. Both colours have defaults, so the icon can
 * be used without props.
 */
interface RcIconLockProps extends IconProps {
  /** Colour of the outline and of the padlock on the shield. */
  surroundColor?: string
}

/** Marks a whitelisted address on its picture. */
export const RcIconLockCC: ComponentType<RcIconLockProps> = ({
  width = 23,
  height = 25,
  color = '#7084FF',
  surroundColor = 'white',
  ...rest
}) => (
  <Svg width={width} height={height} viewBox="0 0 23 25" fill="none" aria-hidden {...rest}>
    <Path
      d="M11.5 1.5 2 5v7.2c0 5.3 4 9.7 9.5 11.3 5.5-1.6 9.5-6 9.5-11.300V5z"
      fill={color}
      stroke={surroundColor}
      strokeWidth={2}
      strokeLinejoin="round"
    />
    <Path d="M9 11V9.300a2.5 2.5 0 0 1 5 0V11" stroke={surroundColor} strokeWidth={1.5} strokeLinecap="round" />
    <Path d="M8.5 11h6a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-6a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1z" fill={surroundColor} />
  </Svg>
)
