import {useEffect} from 'react'
import {redirectBackErrorHandler} from './redirectBackErrorHandler'
import {useFernoAppNavigation} from './useFernoAppNavigation'

/** Leaves a screen that did not get what it is to show. */
export function useLeaveWithout(subject: unknown) {
  const navigation = useFernoAppNavigation()
  const isMissing = !subject
  useEffect(() => {
    if (isMissing) redirectBackErrorHandler(navigation)
  }, [isMissing, navigation])
}
