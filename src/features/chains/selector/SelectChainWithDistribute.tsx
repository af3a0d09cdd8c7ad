import {useState} from 'react'
import {findChain} from '@/core/foundation/chains/findChain'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {ChainItem} from './ChainItem'
import {ChainRows} from './ChainRows'
import {SelectorFrame} from './SelectorFrame'
import {SearchableTitle} from './SelectorTitle'

/** The chains on which an address holds something, each with its share of the whole. The search is by server id. */
export function SelectChainWithDistribute(props: SheetProps['SELECT_CHAIN_WITH_DISTRIBUTE']) {
  const {value, onChange, chainList = [], titleText} = props
  const [search, setSearch] = useState('')
  const {mainnetList, testnetList} = useChainList()
  const chains = [...mainnetList, ...testnetList]
  const entries = chainList.filter(({chain}) => chain.toLowerCase().includes(search.toLowerCase()))
  return (
    <SelectorFrame look="cards" header={<SearchableTitle title={titleText} search={search} onSearch={setSearch} />}>
      <ChainRows
        look="cards"
        sections={[entries]}
        keyOf={entry => entry.chain}
        isSelected={entry => entry.chain === value?.chain}
        drawRow={(entry, row) => (
          <ChainItem
            {...row}
            data={findChain({serverId: entry.chain}, chains)}
            usdValue={entry.total}
            percentage={entry.percentage}
            onPress={() => onChange(entry)}
          />
        )}
      />
    </SelectorFrame>
  )
}
