// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {useApprovalAlert, useApprovalAlertCounts} from './approvalAlerts'

const {ACCOUNTS} = vi.hoisted(() => ({
  ACCOUNTS: [
    {address: '0xAA', type: 'HD Key Tree'},
    {address: '0xaa', type: 'Simple Key Pair'},
    {address: '0xbb', type: 'HD Key Tree'},
    {address: '0xcc', type: 'Watch Address'},
  ],
}))
vi.mock('@/core/accounts/list/fetchAllAccounts', () => ({fetchAllAccounts: async () => ACCOUNTS}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(openapi, 'approvalStatus').mockImplementation(async address => {
    if (address === '0xbb') throw new Error('offline')
    return [{id: 'eth', token_approval_danger_cnt: 2, nft_approval_danger_cnt: 1}]
  })
})
afterEach(() => void vi.useRealTimers())

it('counts each own address once, leaves out one that failed, and asks again only after the interval', async () => {
  const {result} = renderQuery(useApprovalAlertCounts, 600_000)
  await pass(0)
  await pass(600_000)
  expect(result.current.alertInfo).toEqual({total: 3, address2count: {'0xaa': 3}, loading: false})

  act(() => result.current.triggerUpdate())
  expect(result.current.alertInfo.loading).toBe(false)
  await pass(1)
  vi.mocked(openapi.approvalStatus).mockRejectedValue(new Error('offline'))
  act(() => result.current.triggerUpdate())
  expect(result.current.alertInfo.loading).toBe(true)
  await pass(1)
  expect(result.current.alertInfo, 'the badge keeps what was known').toMatchObject({total: 3, address2count: {}})
})

it('counts again when a transaction is mined while the counts are on their way', async () => {
  const [{result}] = [renderQuery(useApprovalAlertCounts, 600_000), renderQuery(useApprovalAlertCounts, 600_000)]
  await pass(2000)
  let danger = 1
  vi.mocked(openapi.approvalStatus).mockImplementation(async () => {
    const answer = [{id: 'eth', token_approval_danger_cnt: danger, nft_approval_danger_cnt: 0}]
    await new Promise(resolve => setTimeout(resolve, 5000))
    return answer
  })
  act(() => renewBalances(['0xAA']))
  await pass(1000)
  danger = 0
  act(() => renewBalances(['0xAA']))
  await pass(20_000)
  expect(result.current.alertInfo.address2count['0xaa']).toBe(0)

  vi.mocked(openapi.approvalStatus).mockClear()
  act(() => renewBalances(['0xAA']))
  await pass(20_000)
  expect(openapi.approvalStatus, 'once, however many screens show it').toHaveBeenCalledOnce()
})

it('counts an address that joins the wallet while the others are being counted', async () => {
  const {result} = renderQuery(useApprovalAlertCounts, 600_000)
  await pass(2000)
  vi.mocked(openapi.approvalStatus).mockImplementation(async () => {
    await new Promise(resolve => setTimeout(resolve, 5000))
    return [{id: 'eth', token_approval_danger_cnt: 1, nft_approval_danger_cnt: 0}]
  })
  act(() => result.current.forceUpdate())
  ACCOUNTS.push({address: '0xdd', type: 'HD Key Tree'})
  onTestFinished(() => void ACCOUNTS.pop())
  await act(() => getDefaultStore().set(accountsAtom))
  await pass(20_000)
  expect(result.current.alertInfo).toMatchObject({total: 3, address2count: {'0xdd': 1}})
})

it("never shows one address's count under another", async () => {
  const {result, rerender} = renderQuery(useApprovalAlert, {account: ACCOUNTS[0]})
  await pass(1)
  expect(result.current.approvalRiskAlert).toBe(3)
  for (const account of ACCOUNTS.slice(2)) {
    rerender({account})
    await pass(1)
    expect(result.current.approvalRiskAlert).toBe(0)
  }
})
