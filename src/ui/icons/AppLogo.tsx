/*
 * Draws the logo in a square of `size`, hidden from screen readers.
 */
import {SvgXml} from 'react-native-svg'
import {APP_LOGO_SVG} from '@/assets/appLogo'

export function AppLogo({size}: {size: number}) {
  return <SvgXml xml={APP_LOGO_SVG} width={size} height={size} aria-hidden />
}
