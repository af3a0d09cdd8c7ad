import {StyleSheet} from 'react-native'
import {useCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useIsOnBackground} from '@/core/lock/hooks/backgroundState'
import {osName} from '@/platform/os'
import {TopLayer} from '@/platform/topLayer'
import {BlurView} from '@/ui/components/BlurView'

/** Hides the app in the list of open apps, where iOS shows it. Mounted once at the root. */
export function BackgroundSecureBlurView() {
  const {isOnBackground} = useIsOnBackground()
  const {currentRouteName} = useCurrentRouteName()
  if (osName() !== 'ios' || !isOnBackground || currentRouteName === RootNames.Unlock) return null
  return (
    <TopLayer>
      <BlurView blurAmount={100} style={StyleSheet.absoluteFill} />
    </TopLayer>
  )
}
