import {atom, getDefaultStore, useAtomValue} from 'jotai'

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
