/*
 * Builds the chain selector in three looks on top of one shared component. The exported variants
 * only pick the look; the card look also adds token chips and a starting tab. The shared part
 * settles which network tab applies, feeds it to the list hook, and puts the header and either the
 * rows or an empty state into a common frame.
 */
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {NetSwitchTabs} from './NetSwitchTabs'
import {ChainSearchInput} from './parts/ChainSearchInput'
import type {ListLook} from './selector/ChainRows'
import {MixedFlatChainList} from './selector/MixedFlatChainList'
import {NoChains, NoCustomNetwork} from './selector/NoChains'
import {SelectorFrame} from './selector/SelectorFrame'
import {SearchableTitle, SelectorTitle} from './selector/SelectorTitle'
import type {TokenChips} from './selector/tokenChips'
import {useChainSeletorList} from './selector/useChainSeletorList'
import {useTokenChips} from './selector/useTokenChips'
import {type NetTab, useSwitchNetTab} from './useSwitchNetTab'

/** The selector in common use: it also shows the main tokens of each chain, and opens on the tab of the chosen one. */
export function SelectChainWithSummary(props: ChainSelectorProps) {
  const chips = useTokenChips(props)
  // Falls back to mainnet when no chain is chosen or the value matches no known one.
  const initialTab = findChainByEnum(props.value)?.isTestnet ? 'testnet' : 'mainnet'
  return <SortedChains {...props} look="cards" chips={chips} initialTab={initialTab} />
}

export function SelectSortedChain2024(props: ChainSelectorProps) {
  return <SortedChains {...props} look="box" />
}

export function SelectSortedChain(props: ChainSelectorProps) {
  return <SortedChains {...props} look="classic" />
}

interface SortedChainsProps extends ChainSelectorProps {
  look: ListLook
  chips?: TokenChips
  initialTab?: NetTab
}

function SortedChains(props: SortedChainsProps) {
  const {look, titleText, hideMainnetTab, onClose} = props
  const {isShowTestnet, selectedTab, onTabChange} = useSwitchNetTab(props)
  // With the mainnet tab hidden, the list is held to test networks whatever tab the hook has
  // selected.
  const netTabKey = hideMainnetTab ? 'testnet' : selectedTab
  // The search text lives in this hook next to the lists, and the header's input writes to it.
  const {search, setSearch, ...lists} = useChainSeletorList({...props, netTabKey})
  const isClassic = look === 'classic'

  // With only one kind of network to show, there is nothing to switch and the tabs are left out.
  const tabs = isShowTestnet && !hideMainnetTab && (
    <NetSwitchTabs isClassic={isClassic} value={selectedTab} onTabChange={onTabChange} />
  )
  // The card look has its search inside the title, above the tabs; the other two looks put a
  // separate input below them.
  const header =
    look === 'cards' ? (
      <>
        <SearchableTitle title={titleText} search={search} onSearch={setSearch} />
        {tabs}
      </>
    ) : (
      <>
        <SelectorTitle title={titleText} />
        {tabs}
        <ChainSearchInput value={search} onChangeText={setSearch} />
      </>
    )
  // Both lists have to be empty before the empty state replaces the rows.
  const hasChains = lists.matteredList.length + lists.unmatteredList.length > 0
  // The test network's empty state is given onClose, so that leaving through it also closes the
  // selector.
  const empty = netTabKey === 'testnet' ? <NoCustomNetwork isClassic={isClassic} onLeave={onClose} /> : <NoChains />

  return (
    <SelectorFrame look={look} header={header}>
      {hasChains ? <MixedFlatChainList {...props} {...lists} /> : empty}
    </SelectorFrame>
  )
}
