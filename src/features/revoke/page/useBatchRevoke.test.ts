// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {beforeEach, expect, it, vi} from 'vitest'
import {FRIEND, SECOND_ADDRESS, STRANGER} from '@/core/actions/samples/sampleParties'
import {openapi} from '@/core/foundation/api/openapi'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {provider} from '@/core/provider/provider'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {alice} from '@/core/provider/testRequests'
import {approvedToken, listsOf, sampleSpender} from '@/core/revoke/approvals/sampleApprovals'
import {entriesOf, useRevokeSelection} from '@/core/revoke/selection/revokeSelection'
import {useBatchRevoke} from './useBatchRevoke'

// Vitest lifts these mocks above the imports, so `useBatchRevoke` already gets them when it loads.
// The provider has no factory and is mocked automatically, so each test decides what its calls
// return.
vi.mock('@/core/accounts/list/fetchAllAccounts', () => ({fetchAllAccounts: async () => [alice]}))
vi.mock('@/core/provider/provider')
vi.mock('@/ui/toast/toast', () => ({toast: {error: () => () => {}}}))

/**
 * A type without mini approval, which sends `run` down the path that asks the provider for one
 * transaction after another.
 */
const DEVICE = {...alice, type: 'QR Hardware Wallet Device'}
const loadApprovals = vi.fn()

// The mocks are shared by all tests, so their calls are cleared to let the counts start from zero.
// `void` drops the return value, as Vitest takes a returned function for a cleanup.
beforeEach(() => void vi.clearAllMocks())

/** The approvals page of a device that signs in full approvals, with everything ticked. */
function openPage(...spenders: string[]) {
  const approved = spenders.map(id => sampleSpender(id))
  const all = listsOf([approvedToken(STRANGER, approved)])
  // Both hooks are rendered together, so the ticks that `run` removes can be read from `ticked`
  // afterwards.
  const {result} = renderQuery(
    () => ({
      ticked: useRevokeSelection(DEVICE.address, {all, shown: all}).assets,
      revoke: useBatchRevoke(DEVICE, {all, loadApprovals}),
    }),
    undefined,
  )
  act(() => result.current.ticked.select(all.assets.flatMap(entriesOf), true))
  // Handed out as a ref: `current` is replaced on each render, so the tests read it anew after
  // every `act`.
  return result
}

it('reads the approvals of the account again, and does not have the risky ones of every address counted', async () => {
  // Stubbed so that a call would be counted and not reach the network.
  const count = vi.spyOn(openapi, 'approvalStatus').mockResolvedValue([])
  const page = openPage(FRIEND)
  await act(() => page.current.revoke.run(page.current.ticked.selection))
  expect(provider).toHaveBeenCalledOnce()
  expect(loadApprovals).toHaveBeenCalledOnce()
  expect(count).not.toHaveBeenCalled()
})

// Three are ticked and the first is sent. A refusal of the second leaves the second and third
// ticked; if the second may have been sent, it counts as revoked and one is left. The third is not
// asked for in either case, hence two provider calls.
it.each([
  {end: 'is refused', error: userRejectedError(), left: 2},
  {end: 'may have been sent', error: new MaybeSentError('0x1'), left: 1},
])('leaves ticked only what was not revoked when the second of three $end', async ({error, left}) => {
  const page = openPage(FRIEND, STRANGER, SECOND_ADDRESS)
  vi.mocked(provider).mockResolvedValueOnce('0x1').mockRejectedValueOnce(error)
  await act(() => page.current.revoke.run(page.current.ticked.selection))
  expect(provider).toHaveBeenCalledTimes(2)
  expect(Object.keys(page.current.ticked.selection)).toHaveLength(left)
})
