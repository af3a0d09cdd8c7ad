import {useSyncExternalStore} from 'react'
import {useCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {type RootName, RootNames} from '@/core/foundation/navigation/RootNames'
import {activeDappStateEvents, getActiveDappState} from '@/core/provider/bridge/activeDappState'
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
    isShowingDappCard: useSyncExternalStore(followActiveDapp, hasActiveDapp),
  })
  return {currentRouteName, isLight, rootSpecs, routeStatusbarConf: screenSpec}
}

function followActiveDapp(onChange: () => void) {
  activeDappStateEvents.on('updated', onChange)
  return () => void activeDappStateEvents.off('updated', onChange)
}

function hasActiveDapp(): boolean {
  return Boolean(getActiveDappState().dappOrigin)
}
