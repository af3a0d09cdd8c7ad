import {atom, useAtomValue} from 'jotai'
import {EVENT_UPDATE_CHAIN_LIST, eventBus} from '../events/eventBus'
import type {Chain} from './Chain'
import {type ChainLists, getChainList} from './chainRegistry'
import {type ChainQuery, findChain} from './findChain'

function currentLists(): ChainLists {
  return {mainnetList: getChainList('mainnet'), testnetList: getChainList('testnet')}
}

/** The chain lists as screens see them: they follow networks that are added and removed. */
export const chainListAtom = atom(currentLists())
chainListAtom.onMount = setLists => {
  const update = () => setLists(currentLists())
  update()
  eventBus.on(EVENT_UPDATE_CHAIN_LIST, update)
  return () => void eventBus.off(EVENT_UPDATE_CHAIN_LIST, update)
}

export function useChainList(): ChainLists {
  return useAtomValue(chainListAtom)
}

/** The chain that any of the given keys names, also when its network was added a moment ago. */
export function useFindChain(query: ChainQuery): Chain | undefined {
  const {mainnetList, testnetList} = useChainList()
  return findChain(query, [...mainnetList, ...testnetList])
}
