import {atom, getDefaultStore, type PrimitiveAtom, useAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'

// Above 0, a counter asks for the tags of a list to be made anew. The first three are for the lists of one address,
// the others for the lists that combine addresses.
export const singleTokenNounceAtom = atom(0)
export const singleDeFiNounceAtom = atom(0)
export const singleNFTNounceAtom = atom(0)
export const tokenNounceAtom = atom(0)
export const deFiNounceAtom = atom(0)
export const nftNounceAtom = atom(0)

const raise = (counter: PrimitiveAtom<number>) => () => getDefaultStore().set(counter, count => count + 1)

const TRIGGERS = {
  singleTokenRefresh: raise(singleTokenNounceAtom),
  singleDeFiRefresh: raise(singleDeFiNounceAtom),
  singleNFTRefresh: raise(singleNFTNounceAtom),
  tokenRefresh: raise(tokenNounceAtom),
  deFiRefresh: raise(deFiNounceAtom),
  nftRefresh: raise(nftNounceAtom),
}

/** For a screen that has pinned, folded or excluded something: the lists then follow without loading again. */
export function useTriggerTagAssets() {
  return TRIGGERS
}

/** For the hook that holds a list: runs `retag` when the counter was raised, also before the hook was mounted. */
export function useRetag(counter: PrimitiveAtom<number>, retag: () => void) {
  const [count, setCount] = useAtom(counter)
  const onRaised = useEffectEvent(retag)
  useEffect(() => {
    if (!count) return
    onRaised()
    setCount(0)
  }, [count, setCount])
}
