import {type ThemeColorName, ThemeColors} from './ThemeColors'

/** A role of the classic palette or any colour value, once for both modes or once for each. */
export type ColorVariant = string | {onLight: string; onDark?: string}

export function isColorVariant(key: string): key is ThemeColorName {
  return key in ThemeColors.light && key in ThemeColors.dark
}

export function pickColorVariants(variant: ColorVariant, isLight: boolean): string {
  const {onLight, onDark = onLight} = typeof variant === 'string' ? {onLight: variant} : variant
  const color = isLight ? onLight : onDark
  return isColorVariant(color) ? ThemeColors[isLight ? 'light' : 'dark'][color] : color
}
