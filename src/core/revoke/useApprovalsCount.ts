import {atom, useAtomValue, useSetAtom} from 'jotai'
import {openapi} from '@/core/foundation/api/openapi'
import {PacedQueue} from '@/core/foundation/PacedQueue'

const approvalCountQueue = new PacedQueue({interval: 1000, intervalCap: 10, concurrency: 10})

/** How many assets each lower-case address has approved. A failed request changes nothing: unknown is not "none". */
const approvalDataAtom = atom<Record<string, number>>({})
/** Whether the address's latest request failed. */
const failuresAtom = atom<Record<string, boolean>>({})

const loadCountsAtom = atom(null, async (_get, set, accounts: readonly {address: string}[]) => {
  const load = async (address: string) => {
    set(failuresAtom, known => ({...known, [address]: false}))
    try {
      const {total_asset_cnt} = await approvalCountQueue.add(() => openapi.getApprovalCount(address))
      set(approvalDataAtom, known => ({...known, [address]: total_asset_cnt}))
    } catch {
      set(failuresAtom, known => ({...known, [address]: true}))
    }
  }
  await Promise.all([...new Set(accounts.map(({address}) => address.toLowerCase()))].map(load))
})

/** Each address's count shows as soon as it is there. */
export function useApprovalsCount() {
  return {
    address2Count: useAtomValue(approvalDataAtom),
    address2Failed: useAtomValue(failuresAtom),
    getAllApprovalCount: useSetAtom(loadCountsAtom),
  }
}
