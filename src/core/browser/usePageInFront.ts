import {useLayoutEffect} from 'react'
import {getActiveDappState, globalSetActiveDappState} from '@/core/dapps/activeDappState'

/** Lets the pages of this web view ask the wallet, for as long as their screen is in front. */
export function usePageInFront({dappOrigin, tabId}: {dappOrigin: string; tabId: string}, isFocused: boolean) {
  useLayoutEffect(() => {
    if (!isFocused) return
    globalSetActiveDappState({dappOrigin, tabId, isScreenHide: false})
    return () => {
      // The screen that takes over may have spoken first.
      if (getActiveDappState().tabId === tabId) globalSetActiveDappState({isScreenHide: true})
    }
  }, [dappOrigin, tabId, isFocused])
}
