import {useState} from 'react'
import {findChain} from '@/core/foundation/chains/findChain'
import {searchChains} from '@/core/foundation/chains/sortChains'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {ChainItem} from './ChainItem'
import {ChainRows} from './ChainRows'
import {NoChains} from './NoChains'
import {SelectorFrame} from './SelectorFrame'
import {SearchableTitle} from './SelectorTitle'

/** The chains on which an address holds something, each with its share of the whole. */
export function SelectChainWithDistribute(props: SheetProps['SELECT_CHAIN_WITH_DISTRIBUTE']) {
  const {value, onChange, chainList = [], titleText} = props
  const [search, setSearch] = useState('')
  const {mainnetList, testnetList} = useChainList()
  const chains = [...mainnetList, ...testnetList]
  const rows = chainList.map(entry => ({entry, data: findChain({serverId: entry.chain}, chains)}))
  const found = searchChains({list: rows.flatMap(({data}) => data ?? []), pinned: [], searchKeyword: search})
  const keyword = search.trim().toLowerCase()
  const shown = rows.filter(
    ({entry, data}) => entry.chain.toLowerCase().includes(keyword) || (data && found.includes(data)),
  )
  return (
    <SelectorFrame look="cards" header={<SearchableTitle title={titleText} search={search} onSearch={setSearch} />}>
      {shown.length ? (
        <ChainRows
          look="cards"
          sections={[shown]}
          keyOf={({entry}) => entry.chain}
          isSelected={({entry}) => entry.chain === value?.chain}
          drawRow={({entry, data}, row) => (
            <ChainItem
              {...row}
              data={data}
              usdValue={entry.total}
              percentage={entry.percentage}
              onPress={() => onChange(entry)}
            />
          )}
        />
      ) : (
        <NoChains />
      )}
    </SelectorFrame>
  )
}
