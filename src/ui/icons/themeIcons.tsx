import {Image, type ImageProps, type ImageSourcePropType} from 'react-native'
import {type ColorVariant, pickColorVariants} from '../theme/colorVariants'
import type {ThemePalette} from '../theme/ThemeColors'
import type {ThemePalette2024} from '../theme/ThemeColors2024'
import type {ThemeStyleContext} from '../theme/ThemeStyleContext'
import {useTheme2024} from '../theme/useTheme2024'
import type {IconComponent, IconProps} from './glyphIcon'

interface ActiveColors {
  activeColor: string
  inactiveColor: string
}

type Spec<Value extends object | string, Context> = Value | ((context: Context) => Value)

function resolve<Value extends object | string, Context>(spec: Spec<Value, Context>, context: Context): Value {
  return typeof spec === 'function' ? spec(context) : spec
}

/** An icon in a colour of the theme. A `color` that the caller gives does not count. */
export function makeThemeIconFromCC(Icon: IconComponent, spec: Spec<ColorVariant, ThemePalette>): IconComponent {
  return makeThemeIcon2024FromCC(Icon, ({colors}) => resolve(spec, colors))
}

export function makeThemeIcon2024FromCC(
  Icon: IconComponent,
  spec: Spec<ColorVariant, {colors: ThemePalette; colors2024: ThemePalette2024}>,
): IconComponent {
  return function ThemeIcon(props) {
    const theme = useTheme2024()
    return <Icon {...props} color={pickColorVariants(resolve(spec, theme), theme.appThemeMode === 'light')} />
  }
}

export function makeActiveIconFromCC(Icon: IconComponent, spec: Spec<ActiveColors, ThemePalette>) {
  return makeActiveIcon2024FromCC(Icon, ({colors}) => resolve(spec, colors))
}

export function makeActiveIcon2024FromCC(
  Icon: IconComponent,
  spec: Spec<ActiveColors, Pick<ThemeStyleContext, 'colors' | 'colors2024' | 'isLight'>>,
) {
  return function ActiveIcon({isActive, ...props}: IconProps & {isActive?: boolean}) {
    const {activeColor, inactiveColor} = resolve(spec, useTheme2024())
    return <Icon {...props} color={isActive ? activeColor : inactiveColor} />
  }
}

export function makeThemeIcon(LightIcon: IconComponent, DarkIcon: IconComponent): IconComponent {
  return function ThemeIcon(props) {
    const Icon = useTheme2024().appThemeMode === 'light' ? LightIcon : DarkIcon
    return <Icon {...props} />
  }
}

export function makePngIcon(light: ImageSourcePropType, dark: ImageSourcePropType) {
  return (props: ImageProps) => <PngIcon light={light} dark={dark} {...props} />
}

export function makeUniPngIcon(source: ImageSourcePropType) {
  return makePngIcon(source, source)
}

type PngIconProps = ImageProps & Record<'light' | 'dark', ImageSourcePropType>

function PngIcon({light, dark, ...props}: PngIconProps) {
  return <Image source={useTheme2024().appThemeMode === 'light' ? light : dark} {...props} />
}
