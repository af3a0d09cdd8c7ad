import {useLocalPendingTx} from './localPendingTx'

/** The send that shows under the form. */
export function useRecentSendPendingTx() {
  return useLocalPendingTx('send')
}
