import {type RouteProp, useRoute} from '@react-navigation/native'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'

/** What the caller sent to the calling screen, which names its route. Anything may be missing: links open screens too. */
export function useRouteParams<Name extends keyof RouteParams>(): Partial<RouteParams[Name]> {
  const {params} = useRoute<RouteProp<{screen: Partial<RouteParams[Name]> | undefined}, 'screen'>>()
  return params ?? {}
}
