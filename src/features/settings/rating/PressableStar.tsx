/*
 * Draws one star of a row in one of three looks: the burst while it is active, a yellow star when
 * filled, and otherwise a faint black or white one, depending on the theme. It holds no state, so
 * the row that renders it decides which stars are filled or active.
 */
import type {GestureResponderEvent} from 'react-native'
import {MAX_STAR} from '@/core/settings/rating/rateModalState'
import {lightHaptic} from '@/platform/haptics'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconStarCC, STAR_YELLOW, StarBurst} from './StarBurst'

/** What each star of a row stands for. */
export const STAR_COUNTS = Array.from({length: MAX_STAR}, (_, index) => index + 1)

interface PressableStarProps extends Pick<TouchableViewProps, 'aria-label' | 'disabled' | 'style'> {
  /**
   * Has no effect while `isActive` is true, because the burst then replaces the plain star.
   */
  isFilled: boolean
  /** Plays the burst. */
  isActive?: boolean
  disableTriggerVibration?: boolean
  size?: number
  onPress?: (event: GestureResponderEvent) => void
}

export function PressableStar(props: PressableStarProps) {
  const {isFilled, isActive = false, disableTriggerVibration = false, size = 34, onPress, ...button} = props
  const {isLight} = useTheme2024()
  const emptyColor = isLight ? 'black' : 'white'

  // The vibration comes before the handler. Without an `onPress` this function isn't attached at
  // all, so a star that is only shown doesn't vibrate either.
  function press(event: GestureResponderEvent) {
    if (!disableTriggerVibration) lightHaptic()
    onPress?.(event)
  }

  return (
    <TouchableView {...button} activeOpacity={1} onPress={onPress && press}>
      {isActive ? (
        <StarBurst size={size} />
      ) : (
        // The whole picture fades: a see-through colour would show where the outline lies over the filling.
        <RcIconStarCC
          width={size}
          height={size}
          color={isFilled ? STAR_YELLOW : emptyColor}
          style={{opacity: isFilled ? 1 : 0.16}}
        />
      )}
    </TouchableView>
  )
}
