import {useState} from 'react'
import {searchChains} from '@/core/foundation/chains/sortChains'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {ChainSearchInput} from '../parts/ChainSearchInput'
import {MixedFlatChainList} from './MixedFlatChainList'
import {NoChains} from './NoChains'
import {SelectorFrame} from './SelectorFrame'

/** The integrated chains in their own order, without balances. */
export function SelectChain({value, onChange}: SheetProps['SELECT_CHAIN']) {
  const [search, setSearch] = useState('')
  const chains = searchChains({list: useChainList().mainnetList, pinned: [], searchKeyword: search})
  return (
    <SelectorFrame look="classic" header={<ChainSearchInput value={search} onChangeText={setSearch} />}>
      {chains.length ? (
        <MixedFlatChainList look="classic" unmatteredList={chains} value={value} onChange={onChange} />
      ) : (
        <NoChains />
      )}
    </SelectorFrame>
  )
}
