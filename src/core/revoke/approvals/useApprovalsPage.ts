import {useQuery} from '@tanstack/react-query'
import type {KeyringAccount} from '@/core/accounts/Account'
import {entriesOf} from '../selection/revokeSelection'
import {untickPending} from '../selection/untickPending'
import {type ApprovalLists, searchApprovals} from './ApprovalIndex'
import {fetchApprovals} from './fetchApprovals'

const NO_APPROVALS: ApprovalLists = {contract: [], assets: []}

export type FilterType = keyof ApprovalLists
export type ApprovalsPage = ReturnType<typeof useApprovalsPage>

/** The approvals of one account's address. */
export function useApprovalsPage(account: KeyringAccount, keyword: string) {
  const {data, isFetching, isError, refetch} = useQuery({
    queryKey: ['approvals', account.address.toLowerCase()],
    queryFn: async ({signal}) => {
      const loaded = await fetchApprovals(account.address, signal)
      await untickPending(loaded.contract.flatMap(entriesOf), account)
      return loaded
    },
    // It would copy the spenders without their links.
    structuralSharing: false,
  })

  const all = data ?? NO_APPROVALS
  return {
    all,
    shown: searchApprovals(all, keyword),
    isLoading: isFetching,
    /** The lists are older than the last attempt to load them, if there are any. */
    isError,
    failedChains: data?.failedChains ?? [],
    loadApprovals: () => void refetch(),
  }
}
