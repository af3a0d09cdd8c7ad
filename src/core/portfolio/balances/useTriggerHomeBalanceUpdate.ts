import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useEffectEvent, useRef} from 'react'

const balanceNonceAtom = atom(0)

/** The next load skips the caches, also if no balance was on screen when the update was asked for. */
export const balanceForceAtom = atom(false)

/** Makes every shown balance load again from the remote API. */
export function renewBalances() {
  const store = getDefaultStore()
  store.set(balanceForceAtom, true)
  store.set(balanceNonceAtom, nonce => nonce + 1)
}

/** `balanceNonce` counts how often the balances were asked to load again. */
export function useTriggerHomeBalanceUpdate() {
  return {balanceNonce: useAtomValue(balanceNonceAtom), triggerUpdate: renewBalances}
}

/** Follows the requests for fresh balances that are made from now on. A mined transaction is behind most of them. */
export function useOnBalancesRenewed(action: () => unknown) {
  const nonce = useAtomValue(balanceNonceAtom)
  const heard = useRef(nonce)
  const run = useEffectEvent(() => void action())
  useEffect(() => {
    if (nonce !== heard.current) run()
    heard.current = nonce
  }, [nonce])
}
