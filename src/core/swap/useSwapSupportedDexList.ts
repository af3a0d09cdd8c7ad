import {atom, useAtomValue} from 'jotai'
import {openapi} from '@/core/foundation/api/openapi'
import type {DexId} from '@/core/trade/dexes'
import {DEX, DEX_LIST} from './dexCatalogue'

const supportedDexListAtom = atom<readonly DexId[]>(DEX_LIST.map(({id}) => id))

supportedDexListAtom.onMount = setList => {
  openapi
    .getSupportedDEXList()
    .then(({dex_list}) => setList(dex_list.flatMap(id => DEX[id]?.id ?? [])))
    // The list stays as it is. An aggregator that is asked in vain shows as one without a quote.
    .catch(() => {})
}

/** The aggregators that the remote API has quotes of. Until it has said so, all that the wallet knows. */
export function useSwapSupportedDexList(): readonly DexId[] {
  return useAtomValue(supportedDexListAtom)
}
