/*
 * Takes the navigator's ready and state callbacks and passes on the name of the front screen: to
 * the stored route name, to the analytics and, on a change, to the event bus. The ref lastName
 * keeps the name entered last, from which a change is told.
 */
import {useRef} from 'react'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {useSetCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {getLatestNavigationName, replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {useSetNavigationReady} from '@/core/foundation/navigation/navigationReady'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {matomoLogScreenView} from '@/core/foundation/reports/analytics'
import {isUnlocked} from '@/core/lock/apisLock'
import {analytics} from '@/platform/analytics'

/** Tells the rest of the app which screen is in front. */
export function useRouteTracking() {
  const {setCurrentRouteName} = useSetCurrentRouteName()
  const {setNavigationReady} = useSetNavigationReady()
  const lastName = useRef<string>(undefined)

  function enter(name: string | undefined) {
    lastName.current = name
    setCurrentRouteName(name)
    if (name) logScreenView(name)
  }

  return {
    onReady() {
      setNavigationReady(true)
      // The wallet may have been locked since the first route was chosen.
      if (!isUnlocked() && getLatestNavigationName() !== RootNames.Unlock) replaceToFirst(RootNames.Unlock)
      // This sets the first name without an event; the first change after it names this screen as
      // the previous one.
      enter(getLatestNavigationName())
    },
    onStateChange() {
      const currentRouteName = getLatestNavigationName()
      // Read before enter overwrites it, or the event would carry the same name twice.
      // useReturnAfterUnlock depends on this pair.
      const previousRouteName = lastName.current
      if (currentRouteName === previousRouteName) return
      enter(currentRouteName)
      eventBus.emit(EVENT_ROUTE_CHANGE, {currentRouteName, previousRouteName})
    },
  }
}

function logScreenView(name: string) {
  analytics.logScreenView({screen_name: name, screen_class: name}).catch(() => {})
  void matomoLogScreenView({name})
}
