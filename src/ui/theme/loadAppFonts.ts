import {loadFonts} from '@/platform/fonts'
import {FontNames} from './FontNames'

/** Awaited behind the splash screen, so that no text jumps when its font arrives. */
export function loadAppFonts(): Promise<void> {
  return loadFonts({
    regular: FontNames.sf_pro_rounded_regular,
    medium: FontNames.sf_pro_rounded_medium,
    bold: FontNames.sf_pro_rounded_bold,
    heavy: FontNames.sf_pro_rounded_heavy,
    system: FontNames.sf_pro,
  })
}
