import {SlidingSwitch, type SwitchProps} from '../components/SlidingSwitch'
import {useThemeColors} from '../theme/useThemeColors'

/** The switch of the classic design. */
export function AppSwitch(props: SwitchProps) {
  const colors = useThemeColors()
  return (
    <SlidingSwitch
      circleSize={18}
      circleBorderWidth={1}
      circleColor={colors['neutral-title-2']}
      activeColor={colors['blue-default']}
      inactiveColor={colors['neutral-line']}
      {...props}
    />
  )
}
