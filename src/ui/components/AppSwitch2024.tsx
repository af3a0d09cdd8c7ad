import {useTheme2024} from '../theme/useTheme2024'
import {SlidingSwitch, type SwitchProps} from './SlidingSwitch'

/** The switch of the 2024 design. */
export function AppSwitch2024(props: SwitchProps) {
  const {colors2024} = useTheme2024()
  return (
    <SlidingSwitch
      circleSize={22}
      barHeight={24}
      circleBorderWidth={2}
      circleColor="rgba(255, 255, 255, 1)"
      activeColor={colors2024['brand-default']}
      inactiveColor={colors2024['neutral-line']}
      {...props}
    />
  )
}
