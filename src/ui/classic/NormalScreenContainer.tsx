import {ScreenContent, type ScreenContentProps} from '../components/ScreenContent'
import {useThemeColors} from '../theme/useThemeColors'

/** A plain screen of the classic design. */
export function NormalScreenContainer(props: ScreenContentProps) {
  return <ScreenContent {...props} backgroundColor={useThemeColors()['neutral-bg-2']} />
}
