import {atom, useAtomValue, useSetAtom} from 'jotai'
import {openapi} from '@/core/foundation/api/openapi'
import {PacedQueue} from '@/core/foundation/PacedQueue'

const approvalCountQueue = new PacedQueue({interval: 1000, intervalCap: 10, concurrency: 10})

/** How many assets each lower-case address has approved. A failed request changes nothing: unknown is not "none". */
const approvalDataAtom = atom<Record<string, number>>({})

const loadCountsAtom = atom(null, async (_get, set, accounts: readonly {address: string}[]) => {
  const load = async (address: string) => {
    const {total_asset_cnt} = await openapi.getApprovalCount(address)
    set(approvalDataAtom, known => ({...known, [address]: total_asset_cnt}))
  }
  const addresses = new Set(accounts.map(({address}) => address.toLowerCase()))
  await Promise.allSettled([...addresses].map(address => approvalCountQueue.add(() => load(address))))
})

/** Each address's count shows as soon as it is there. */
export function useApprovalsCount() {
  return {address2Count: useAtomValue(approvalDataAtom), getAllApprovalCount: useSetAtom(loadCountsAtom)}
}
