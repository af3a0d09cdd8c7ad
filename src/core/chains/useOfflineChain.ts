import {useQuery} from '@tanstack/react-query'
import {atom, useAtom} from 'jotai'
import {offlineChainService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {OfflineChain} from '@/core/foundation/api/records/chains'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'

const WEEK_SECONDS = 7 * 86_400
/** US dollars on one address. */
const WORTH_A_NOTICE = 1

const closeTipsChainsAtom = atom<readonly ChainServerId[]>(offlineChainService.getCloseTipsChains())

/** The next chain that loses support while the person holds something on it, unless its notice was closed. */
export function useOfflineChain() {
  const {data: announced = []} = useQuery({queryKey: ['offlineChains'], queryFn: fetchAnnounced})
  const {balanceAccounts} = useAccountsBalance()
  const [closed, setClosed] = useAtom(closeTipsChainsAtom)
  const displayWillClosedChain = endingSoon(announced, balanceAccounts).find(({id}) => !closed.includes(id))

  return {
    displayWillClosedChain,
    offlineChainInfo: useFindChain({serverId: displayWillClosedChain?.id}) ?? null,
    setClosedTipsChain(id: ChainServerId) {
      offlineChainService.setCloseTipsChains([id])
      setClosed(offlineChainService.getCloseTipsChains())
    },
  }
}

/** Reads the entries here, so that a malformed answer fails the query and not the screen. */
async function fetchAnnounced(): Promise<OfflineChain[]> {
  return (await openapi.getOfflineChainList()).map(({id, offline_at}) => ({id, offline_at}))
}

/** Earliest first. */
function endingSoon(announced: readonly OfflineChain[], accounts: readonly {address: string}[]): OfflineChain[] {
  const now = Date.now() / 1000
  const holdings = accounts.flatMap(({address}) => preferenceService.getAddressBalance(address)?.chain_list ?? [])
  return announced
    .filter(({offline_at}) => offline_at >= now && offline_at < now + WEEK_SECONDS)
    .filter(chain => holdings.some(({id, usd_value}) => id === chain.id && usd_value > WORTH_A_NOTICE))
    .sort((a, b) => a.offline_at - b.offline_at)
}
