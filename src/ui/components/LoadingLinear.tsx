import {LinearGradient} from 'expo-linear-gradient'
import {useTheme2024} from '../theme/useTheme2024'

/** The light that moves over a placeholder. */
export function LoadingLinear() {
  const {colors2024} = useTheme2024()
  return (
    <LinearGradient
      colors={[colors2024['neutral-bg-2'], colors2024['neutral-bg-1']]}
      start={{x: 0, y: 0.5}}
      end={{x: 1, y: 0.5}}
      style={{height: '100%'}}
    />
  )
}
