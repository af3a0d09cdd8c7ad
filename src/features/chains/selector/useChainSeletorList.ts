import {useEffect, useEffectEvent, useState} from 'react'
import {useChainBalances} from '@/core/accounts/chainBalances/useChainBalances'
import {useLoadMatteredChainBalances} from '@/core/accounts/chainBalances/useLoadMatteredChainBalances'
import type {Chain} from '@/core/foundation/chains/Chain'
import {varyAndSortChainItems} from '@/core/foundation/chains/sortChains'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {reportError} from '@/platform/crashReports'
import type {NetTab} from '../useSwitchNetTab'

type Owner = Pick<ChainSelectorProps, 'account' | 'needAllAddresses'>

interface ListOptions extends Owner, Pick<ChainSelectorProps, 'supportChains' | 'excludeChains'> {
  netTabKey: NetTab
}

/** The chains of one tab: those that hold a noticeable balance, and the rest. What a search finds counts as the rest. */
export function useChainSeletorList({supportChains, excludeChains, netTabKey, ...owner}: ListOptions) {
  const [search, setSearch] = useState('')
  const balances = useBalancesByTab(owner)[netTabKey]
  const {allSearched, matteredList, unmatteredList} = varyAndSortChainItems({
    ...useChainList(),
    supportChains,
    searchKeyword: search,
    matteredChainBalances: balances,
    pinned: [],
    netTabKey,
  })
  const isSearching = search.trim() !== ''
  const shown = (list: Chain[]) => list.filter(chain => !excludeChains?.includes(chain.enum))
  return {
    matteredList: isSearching ? [] : shown(matteredList),
    unmatteredList: shown(isSearching ? allSearched : unmatteredList),
    balances,
    search,
    setSearch,
  }
}

function useBalancesByTab({account, needAllAddresses}: Owner) {
  const shared = useChainBalances()
  const {fetchAllAddressesChainBalance, fetchMatteredChainBalance} = useLoadMatteredChainBalances({account})
  const owner = needAllAddresses ? 'all' : account?.address

  const load = useEffectEvent((of: typeof owner) => {
    const loading = of === 'all' ? fetchAllAddressesChainBalance() : fetchMatteredChainBalance()
    // A chain can still be chosen: only the order and the values are missing.
    loading.catch(reportError)
  })
  useEffect(() => load(owner), [owner])

  return {
    mainnet: needAllAddresses ? shared.matteredChainBalancesAll : shared.matteredChainBalances,
    testnet: shared.testnetMatteredChainBalances,
  }
}
