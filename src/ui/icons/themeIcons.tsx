/*
 * Wraps icon components so that they pick their colour or drawing from the theme at each draw. An
 * icon can therefore be made once at module level and still follow a change of theme.
 */
import {type ColorVariant, pickColorVariants} from '../theme/colorVariants'
import type {ThemePalette} from '../theme/ThemeColors'
import type {ThemePalette2024} from '../theme/ThemeColors2024'
import {useTheme2024} from '../theme/useTheme2024'
import type {IconComponent} from './glyphIcon'

type Spec<Value extends object | string, Context> = Value | ((context: Context) => Value)

/**
 * A function is taken for a recipe, never for the value itself; that is why `Value` is limited to
 * objects and strings.
 */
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
    // `color` must follow the spread, or a caller's own would win.
    return <Icon {...props} color={pickColorVariants(resolve(spec, theme), theme.appThemeMode === 'light')} />
  }
}

/**
 * Swaps the whole drawing and passes a caller's `color` on. The two are different component types,
 * so a change of theme mounts the icon anew.
 */
export function makeThemeIcon(LightIcon: IconComponent, DarkIcon: IconComponent): IconComponent {
  return function ThemeIcon(props) {
    const Icon = useTheme2024().appThemeMode === 'light' ? LightIcon : DarkIcon
    return <Icon {...props} />
  }
}
