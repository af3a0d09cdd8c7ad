import {useQuery} from '@tanstack/react-query'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {transactionHistoryService} from '@/core/container'
import {recentSendsOf} from './recentSends'

/** What the send form has sent from this device: of the scene's account, or of all own addresses. */
export function useRecentSend({useAllHistory: isOfAll = false} = {}) {
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const {finalSceneCurrentAccount: current} = useSceneAccountInfo({forScene: 'MakeTransactionAbout'})
  const senders = isOfAll ? accounts : current ? [current] : []
  const addresses = [...new Set(senders.map(({address}) => address.toLowerCase()))].sort()
  const read = () => recentSendsOf(addresses.flatMap(groupsOf))
  const {data, refetch} = useQuery({
    queryKey: ['recentSends', addresses],
    queryFn: read,
    initialData: read,
    structuralSharing: false,
  })
  return {...data, runAsync: refetch}
}

function groupsOf(address: string) {
  const {pendings, completeds} = transactionHistoryService.getList(address)
  return [...pendings, ...completeds]
}
