import {useQuery} from '@tanstack/react-query'
import {type ApprovalLists, searchApprovals} from './ApprovalIndex'
import {fetchApprovals} from './fetchApprovals'

const NO_APPROVALS: ApprovalLists = {contract: [], assets: []}

export type FilterType = keyof ApprovalLists
export type ApprovalsPage = ReturnType<typeof useApprovalsPage>

/** The approvals of one address. */
export function useApprovalsPage(address: string, keyword: string) {
  const {data, isFetching, isError, refetch} = useQuery({
    queryKey: ['approvals', address.toLowerCase()],
    queryFn: ({signal}) => fetchApprovals(address, signal),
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
