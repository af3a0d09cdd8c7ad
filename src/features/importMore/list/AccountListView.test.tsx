// @vitest-environment happy-dom
import {QueryClientProvider} from '@tanstack/react-query'
import {render} from '@testing-library/react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {failedQueries} from '@/core/foundation/query/failedQueries'
import {makeQueryClient} from '@/core/foundation/query/queryClient'
import {pass} from '@/core/foundation/query/renderQuery'
import {AccountListView} from './AccountListView'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@/ui/components/CheckBoxRect', () => ({CheckBoxRect: () => null}))
vi.mock('@/ui/components/LoadingLinear', () => ({LoadingLinear: () => null}))
vi.mock('@gorhom/bottom-sheet', async () => {
  const {FlatList} = await import('react-native')
  return {BottomSheetFlatList: FlatList}
})

it('shows an address before its balance, which comes once the network is back', async () => {
  vi.useFakeTimers()
  const client = makeQueryClient()
  recovery.start()
  const removeWaiter = recovery.addWaiter(failedQueries(client))
  onTestFinished(() => {
    removeWaiter()
    recovery.stop()
    vi.useRealTimers()
  })
  const read = vi.spyOn(apiBalance, 'getAddressBalance')
  const account = {
    address: '0xA11ce00000000000000000000000000000000001',
    index: 1,
    isImported: false,
    isSelected: false,
  }
  read.mockImplementation(() => recovery.watch('balance', () => Promise.reject(new Error('offline'))))
  const {container} = render(
    <QueryClientProvider client={client}>
      <AccountListView accounts={[account]} loading={false} isUnderButton={false} onPress={() => {}} />
    </QueryClientProvider>,
  )
  expect(container.textContent).toContain('0xa11ce')
  await pass(20_000)
  expect(container.textContent).not.toContain('$')
  read.mockImplementation(() => recovery.watch('balance', async () => ({total_usd_value: 7, chain_list: []})))
  recovery.resume()
  await pass(1000)
  expect(container.textContent).toContain('$7')
})
