import {keyringService, preferenceService} from '@/core/container'
import {BalanceEntity} from '@/core/database/entities/BalanceEntity'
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
    const balance = account ? preferenceService.getAddressBalance(account.address) : null
    const mattered = matteredChains(balance?.chain_list ?? [])
    setMattredChainBalances(mattered)
    setTestMattredChainBalances({})
    return {matteredChainBalances: mattered, testnetMatteredChainBalances: {}}
  }

  async function fetchAllAddressesChainBalance() {
    const balances = await Promise.all((await coreAddresses()).map(cachedChainBalances))
    const mattered = matteredChains(mergeChainBalances(balances))
    setMattredChainBalancesAll(mattered)
    return {matteredChainBalances: mattered}
  }

  async function fetchOrderedChainList({supportChains}: {supportChains?: readonly ChainEnum[]} = {}) {
    const mattered = await fetchMatteredChainBalance()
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

/** The database gets a new total some time after the preferences do. */
async function cachedChainBalances(address: string) {
  const balance = (await BalanceEntity.findBalance(address, true)) ?? preferenceService.getAddressBalance(address)
  return balance?.chain_list ?? []
}

/** Of accounts whose keys the user has, each once. */
async function coreAddresses(): Promise<string[]> {
  const accounts = await keyringService.getAllAddresses()
  return [...new Set(accounts.filter(isCoreAccount).map(({address}) => address.toLowerCase()))]
}
