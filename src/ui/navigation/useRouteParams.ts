import {type RouteProp, useRoute} from '@react-navigation/native'

/** What the caller sent to the calling screen. Anything may be missing: links open screens too. */
export function useRouteParams<Params extends object>(): Partial<Params> {
  const {params} = useRoute<RouteProp<{screen: Partial<Params> | undefined}, 'screen'>>()
  return params ?? {}
}
