import {useOpenedActiveDappState} from '@/core/dapps/activeDappState'
import {useCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {type RootName, RootNames} from '@/core/foundation/navigation/RootNames'
import {useGetBinaryMode} from '../theme/useGetBinaryMode'
import {getScreenStatusBarConf} from './getScreenStatusBarConf'

/** How the system bars look over a screen, or over the one in front when none is named. */
export function useScreenAppStatusBarConf(screenName?: RootName) {
  const recorded = useCurrentRouteName().currentRouteName
  const currentRouteName = screenName ?? getLatestNavigationName() ?? recorded
  const isLight = useGetBinaryMode() === 'light'
  const {rootSpecs, screenSpec} = getScreenStatusBarConf({
    screenName: Object.values(RootNames).find(name => name === currentRouteName),
    isDarkTheme: !isLight,
    isShowingDappCard: useOpenedActiveDappState().hasActiveDapp,
  })
  return {currentRouteName, isLight, rootSpecs, routeStatusbarConf: screenSpec}
}
