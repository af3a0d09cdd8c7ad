// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {alice} from '@/core/provider/testRequests'
import {revoke} from '@/core/revoke/apiApprovals'
import {approvedToken, listsOf, sampleSpender} from '@/core/revoke/approvals/sampleApprovals'
import {entriesOf} from '@/core/revoke/selection/revokeSelection'
import {useBatchRevoke} from './useBatchRevoke'

vi.mock('@/core/accounts/list/fetchAllAccounts', () => ({fetchAllAccounts: async () => [alice]}))
vi.mock('@/core/revoke/apiApprovals', () => ({revoke: vi.fn(async () => undefined)}))
vi.mock('@/ui/toast/toast', () => ({toast: {}}))

it('reads the approvals of the account again, and does not have the risky ones of every address counted', async () => {
  const count = vi.spyOn(openapi, 'approvalStatus').mockResolvedValue([])
  const all = listsOf([approvedToken('0xa', [sampleSpender('0xb')])])
  const loadApprovals = vi.fn()
  const device = {...alice, type: 'QR Hardware Wallet Device'}
  const {result} = renderQuery(() => useBatchRevoke(device, {all, loadApprovals}), undefined)
  await act(() => result.current.run(Object.fromEntries(all.assets.flatMap(entriesOf).entries())))
  expect(revoke).toHaveBeenCalledOnce()
  expect(loadApprovals).toHaveBeenCalledOnce()
  expect(count).not.toHaveBeenCalled()
})
