import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {startNetworkPolling} from './networkPolling'
import {recovery} from './Recovery'

export const disconnectedAtom = atom(false)
// The flag outlives its readers. A new loop starts from it, or a warning from an earlier outage would never clear.
disconnectedAtom.onMount = set =>
  startNetworkPolling(isUnreachable => {
    set(isUnreachable)
    if (!isUnreachable) recovery.resume()
  }, getDefaultStore().get(disconnectedAtom))

/** Whether the remote API is unreachable. All readers share one ping, which ends when the last of them goes. */
export function useGlobalStatus() {
  return {isDisConnnect: useAtomValue(disconnectedAtom)}
}
