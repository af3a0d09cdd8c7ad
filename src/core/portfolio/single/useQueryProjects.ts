import {atom, useAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {reportError} from '@/platform/crashReports'
import {useOnBalancesRenewed} from '../balances/renewBalances'
import {cachedNfts, cachedProtocols, cachedTokens} from '../sync/assetLists'
import {chainsInfoOf} from './chainsInfo'
import {usePortfolios} from './usePortfolios'
import {useQueryNft} from './useQueryNft'
import {useTokens} from './useTokens'

/** True during a refresh that the person asked for. */
export const refreshingAtom = atom(false)

/** Everything that one address holds. It loads for each address and chain list; `refreshPositions` loads it again. */
export function useQueryProjects(address?: string) {
  const tokens = useTokens(address, false)
  const portfolios = usePortfolios(address, false)
  const nfts = useQueryNft(address, false)
  const [refreshing, setRefreshing] = useAtom(refreshingAtom)

  async function refreshPositions(force = false, silent = false) {
    if (force && !silent) setRefreshing(true)
    await tokens.updateData(force)
    await Promise.all([portfolios.updateData(force), nfts.reload(force)])
    setRefreshing(false)
  }

  /** For a screen that comes back to the front. */
  async function renewExpired() {
    if (!address) return
    if (await cachedTokens.isExpired(address)) void tokens.updateData()
    if (await cachedProtocols.isExpired(address)) void portfolios.updateData()
    if (await cachedNfts.isExpired(address)) void nfts.reload()
  }

  // A payment lets the lists expire, and the screen may be open when it is mined.
  useOnBalancesRenewed(() => renewExpired().catch(reportError), address)
  useRecovery(tokens.status === 'error', () => tokens.updateData())
  useRecovery(portfolios.status === 'error', () => portfolios.updateData())
  useRecovery(nfts.status === 'error', () => nfts.reload())

  const owner = address?.toLowerCase()
  // The list is built without what is held on chains that the wallet does not know yet.
  const {mainnetList} = useChainList()
  const load = useEffectEvent((_chains: typeof mainnetList) => void refreshPositions())
  useEffect(() => {
    if (owner) load(mainnetList)
  }, [owner, mainnetList])

  return {
    tokens: tokens.tokens,
    portfolios: portfolios.data,
    nftList: nfts.list,
    statuses: {tokens: tokens.status, portfolios: portfolios.status, nfts: nfts.status},
    loadingToken: tokens.isLoading,
    loadingPortfolio: portfolios.isLoading,
    loadingNft: nfts.isLoading,
    refreshPositions,
    renewExpired,
    updateTokens: tokens.updateData,
    updatePortfolio: portfolios.updateData,
    reloadNftList: nfts.reload,
    refreshing,
    hasPortfolios: portfolios.hasValue,
    hasAssets: tokens.tokens.length + portfolios.data.length + nfts.list.length > 0,
    chainsInfo: chainsInfoOf(tokens.tokens, portfolios.data, nfts.list),
  }
}
