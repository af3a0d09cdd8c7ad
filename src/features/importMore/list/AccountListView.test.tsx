// @vitest-environment happy-dom
import {type QueryClient, QueryClientProvider} from '@tanstack/react-query'
import {render} from '@testing-library/react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {failedQueries} from '@/core/foundation/query/failedQueries'
import {makeQueryClient} from '@/core/foundation/query/queryClient'
import {pass} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {AccountListView} from './AccountListView'
import type {AddressChoice} from './useImportMoreAddress'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@/ui/components/CheckBoxRect', () => ({CheckBoxRect: () => null}))
vi.mock('@/ui/components/LoadingLinear', () => ({LoadingLinear: () => null}))
vi.mock('@gorhom/bottom-sheet', async () => {
  const {FlatList} = await import('react-native')
  return {BottomSheetFlatList: FlatList}
})

const numbered = (index: number): AddressChoice => {
  const address = `0xA11ce${String(index).padStart(35, '0')}`
  return {address, index, isImported: false, isSelected: false}
}

function show(client: QueryClient) {
  const draw = (accounts: AddressChoice[]) => (
    <QueryClientProvider client={client}>
      <AccountListView accounts={accounts} loading={false} isUnderButton={false} onPress={() => {}} />
    </QueryClientProvider>
  )
  const {container, rerender} = render(draw([]))
  return {container, list: (accounts: AddressChoice[]) => rerender(draw(accounts))}
}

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
  read.mockImplementation(() => recovery.watch('balance', () => Promise.reject(new Error('offline'))))
  const {container, list} = show(client)
  list([numbered(1)])
  expect(container.textContent).toContain('0xa11ce')
  await pass(20_000)
  expect(container.textContent).not.toContain('$')
  read.mockImplementation(() => recovery.watch('balance', async () => ({total_usd_value: 7, chain_list: []})))
  recovery.resume()
  await pass(1000)
  expect(container.textContent).toContain('$7')
})

it('reads the balances of the path that was chosen last, and not first those of the others', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const read = vi.spyOn(apiBalance, 'getAddressBalance')
  read.mockImplementation(() => sleep(2000).then(() => ({total_usd_value: 7, chain_list: []})))
  const {container, list} = show(makeQueryClient())
  for (const path of [1, 2, 3]) list(Array.from({length: 10}, (_, row) => numbered(10 * path + row)))
  await pass(4100)
  expect(container.textContent?.match(/\$7/g)).toHaveLength(10)
})
