import {renewHistory} from './useGasAccountHistory'
import {useGasBalanceRefresh} from './useGasAccountInfo'

/**
 * Gives the function to call when money has moved. The balance is read last: what the history then shows as settled is
 * in it, and what it shows as pending is polled.
 */
export function useRefreshGasAccount() {
  const balance = useGasBalanceRefresh()
  return async () => {
    await renewHistory()
    await balance.refresh()
  }
}
