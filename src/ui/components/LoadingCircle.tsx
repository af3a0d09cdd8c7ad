import {useTheme2024} from '../theme/useTheme2024'
import {Spin} from './Spin'

/** Turns slowly in a header while its screen is being refreshed. */
export function LoadingCircle() {
  const {colors2024} = useTheme2024()
  return <Spin color={colors2024['neutral-foot']} turnTime={1600} style={{width: 17, height: 17}} />
}
