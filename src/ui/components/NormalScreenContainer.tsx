import {useThemeColors} from '../theme/useThemeColors'
import {ScreenContent, type ScreenContentProps} from './ScreenContent'

/** A plain screen of the classic design. */
export function NormalScreenContainer(props: ScreenContentProps) {
  return <ScreenContent {...props} backgroundColor={useThemeColors()['neutral-bg-2']} />
}
