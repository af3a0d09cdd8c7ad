/*
 * Loads which chains matter from cached balances and publishes the result in the atoms behind
 * useChainBalances, so other users of that hook see it too. One path covers the given account,
 * another merges the chain lists of the addresses whose keys the user has. The ordered chain list
 * builds on the first path: it refreshes the account's chains, then sorts them together with the
 * pinned ones.
 */
import {keyringService, preferenceService} from '@/core/container'
import {getBalance} from '@/core/database/balance/balanceCache'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {varyAndSortChainItems} from '@/core/foundation/chains/sortChains'
import {isCoreAccount} from '@/core/keyring/accountKinds'
import type {KeyringAccount} from '../Account'
import {matteredChains, mergeChainBalances} from './matteredChains'
import {useChainBalances} from './useChainBalances'

/** Loads, from what is cached, the chains that matter to one account or to all. */
export function useLoadMatteredChainBalances({account}: {account?: Pick<KeyringAccount, 'address'> | null}) {
  const {
    matteredChainBalances,
    testnetMatteredChainBalances,
    matteredChainBalancesAll,
    setMattredChainBalances,
    setTestMattredChainBalances,
    setMattredChainBalancesAll,
  } = useChainBalances()

  async function fetchMatteredChainBalance() {
    const balance = account ? getBalance(account.address) : null
    // Without an account or a cached balance the list is empty, so the result is {} and replaces
    // what an earlier account left in the shared atom.
    const mattered = matteredChains(balance?.chain_list ?? [])
    setMattredChainBalances(mattered)
    setTestMattredChainBalances({})
    return {matteredChainBalances: mattered, testnetMatteredChainBalances: {}}
  }

  async function fetchAllAddressesChainBalance() {
    const balances = (await coreAddresses()).map(address => getBalance(address)?.chain_list ?? [])
    // Merging comes before the threshold: 0.6 dollars on one chain at each of two addresses count
    // as 1.2 and pass the minimum of 1, which neither would alone.
    const mattered = matteredChains(mergeChainBalances(balances))
    setMattredChainBalancesAll(mattered)
    return {matteredChainBalances: mattered}
  }

  async function fetchOrderedChainList({supportChains}: {supportChains?: readonly ChainEnum[]} = {}) {
    const mattered = await fetchMatteredChainBalance()
    // Takes the value just returned, since matteredChainBalances of this render still holds the
    // state from before the load.
    const {matteredList, unmatteredList} = varyAndSortChainItems({
      ...(supportChains && {supportChains}),
      pinned: preferenceService.getPreference('pinnedChain'),
      matteredChainBalances: mattered.matteredChainBalances,
    })
    return {matteredList, unmatteredList, firstChain: matteredList[0]}
  }

  return {
    matteredChainBalances,
    testnetMatteredChainBalances,
    allMatteredChainBalances: {...testnetMatteredChainBalances, ...matteredChainBalances},
    matteredChainBalancesAll,
    fetchAllAddressesChainBalance,
    fetchMatteredChainBalance,
    getMatteredChainBalance: fetchMatteredChainBalance,
    fetchOrderedChainList,
    getOrderedChainList: fetchOrderedChainList,
  }
}

/** Of accounts whose keys the user has, each once. */
async function coreAddresses(): Promise<string[]> {
  const accounts = await keyringService.getAllAddresses()
  // Lower-casing must precede the Set. Otherwise an address held twice in different letter case
  // would have its balances summed twice.
  return [...new Set(accounts.filter(isCoreAccount).map(({address}) => address.toLowerCase()))]
}
