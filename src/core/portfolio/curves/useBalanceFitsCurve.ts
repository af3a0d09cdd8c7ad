import {useUserTokenSettings} from '../display/useUserTokenSettings'

/**
 * True when a balance may end a net-worth curve. Curves know nothing of what the person has left out of the balance or
 * added to it: at the end of a curve that would look like a loss or a gain.
 */
export function useBalanceFitsCurve(): boolean {
  const {includeDefiAndTokens, excludeDefiAndTokens} = useUserTokenSettings().userTokenSettings
  return !includeDefiAndTokens.length && !excludeDefiAndTokens.length
}
