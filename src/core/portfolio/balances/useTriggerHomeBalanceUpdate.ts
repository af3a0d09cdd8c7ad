import {atom, getDefaultStore, useAtomValue} from 'jotai'

const balanceNonceAtom = atom(0)

/** The next load skips the caches, also if no balance was on screen when the update was asked for. */
export const balanceForceAtom = atom(false)

function triggerUpdate() {
  const store = getDefaultStore()
  store.set(balanceForceAtom, true)
  store.set(balanceNonceAtom, nonce => nonce + 1)
}

/** `triggerUpdate` makes every shown balance load again from the remote API. `balanceNonce` counts its calls. */
export function useTriggerHomeBalanceUpdate() {
  return {balanceNonce: useAtomValue(balanceNonceAtom), triggerUpdate}
}
