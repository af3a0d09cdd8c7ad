import {atom, useAtom} from 'jotai'
import type {MatteredChains} from './matteredChains'

/** Of the account that was loaded last. */
const ofAccountAtom = atom<MatteredChains>({})
const ofAllAddressesAtom = atom<MatteredChains>({})
const testnetAtom = atom<MatteredChains>({})

/** Chains that hold a noticeable part of the balance: chain selectors show them first. */
export function useChainBalances() {
  const [matteredChainBalances, setMattredChainBalances] = useAtom(ofAccountAtom)
  const [matteredChainBalancesAll, setMattredChainBalancesAll] = useAtom(ofAllAddressesAtom)
  const [testnetMatteredChainBalances, setTestMattredChainBalances] = useAtom(testnetAtom)
  return {
    matteredChainBalances,
    setMattredChainBalances,
    matteredChainBalancesAll,
    setMattredChainBalancesAll,
    testnetMatteredChainBalances,
    setTestMattredChainBalances,
  }
}
