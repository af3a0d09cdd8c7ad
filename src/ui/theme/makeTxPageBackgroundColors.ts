import type {ThemePalette2024} from './ThemeColors2024'

/** Background of the pages that show transactions. */
export function makeTxPageBackgroundColors({isLight, colors2024}: {isLight: boolean; colors2024: ThemePalette2024}) {
  return isLight ? '#F6F7F7' : colors2024['neutral-bg-1']
}
