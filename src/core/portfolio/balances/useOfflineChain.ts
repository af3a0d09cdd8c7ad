import {useQuery} from '@tanstack/react-query'
import {atom, useAtom, useAtomValue} from 'jotai'
import {offlineChainService} from '@/core/container'
import {balancesAtom, type KnownBalances} from '@/core/database/balance/balanceCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainBalance} from '@/core/foundation/api/records/balances'
import type {OfflineChain} from '@/core/foundation/api/records/chains'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {balanceAccountsAtom} from './balanceAccounts'

const WEEK_SECONDS = 7 * 86_400
/** US dollars on one address. */
const WORTH_A_NOTICE = 1

const closeTipsChainsAtom = atom<readonly ChainServerId[]>(offlineChainService.getCloseTipsChains())

/** The next chain that loses support while the person holds something on it, unless its notice was closed. */
export function useOfflineChain() {
  const {data: announced = []} = useQuery({queryKey: ['offlineChains'], queryFn: fetchAnnounced})
  const accounts = useAtomValue(balanceAccountsAtom)
  const balances = useAtomValue(balancesAtom)
  const [closed, setClosed] = useAtom(closeTipsChainsAtom)
  const displayWillClosedChain = endingSoon(announced, holdingsOf(accounts, balances)).find(
    ({id}) => !closed.includes(id),
  )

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

function holdingsOf(accounts: readonly {address: string}[], balances: KnownBalances): ChainBalance[] {
  return accounts.flatMap(({address}) => balances[address]?.balance?.chain_list ?? [])
}

/** Earliest first. */
function endingSoon(announced: readonly OfflineChain[], holdings: readonly ChainBalance[]): OfflineChain[] {
  const now = Date.now() / 1000
  return announced
    .filter(({offline_at}) => offline_at >= now && offline_at < now + WEEK_SECONDS)
    .filter(chain => holdings.some(({id, usd_value}) => id === chain.id && usd_value > WORTH_A_NOTICE))
    .sort((a, b) => a.offline_at - b.offline_at)
}
