// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {atom} from 'jotai'
import {expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {useTradeRefresh} from './useTradeRefresh'
import {useTradeToken} from './useTradeToken'

const OLD = tokenOf('coin', {amount: 5})

/** A chosen token whose balances are renewed while its first answer is on its way, and `shown` is the choice. */
async function renewDuringFirstRead(shown = OLD) {
  let answer = () => {}
  const first = new Promise<typeof OLD>(resolve => {
    answer = () => resolve(OLD)
  })
  vi.spyOn(openapi, 'getToken')
    .mockReturnValueOnce(first)
    .mockResolvedValue(tokenOf('coin', {amount: 2}))
  const counter = atom(0)
  const choose = (choice?: typeof OLD) => useTradeToken('0xme', CHAINS.ETH, choice, useTradeRefresh(counter, true))
  const {result, rerender} = renderQuery(choose, OLD as typeof OLD | undefined)
  rerender(shown)
  await act(async () => renewBalances(['0xme']))
  rerender(OLD)
  return {result, rerender, answer: () => act(async () => answer())}
}

it.each([
  {when: 'during the first read', shown: OLD},
  {when: 'while another token is chosen for a moment', shown: tokenOf('other')},
])('gives what a payment has left that is mined $when', async ({shown}) => {
  const {result, answer} = await renewDuringFirstRead(shown)
  await answer()
  await waitFor(() => expect(result.current.record?.amount).toBe(2))
})

it('does not fail for a token that is no longer chosen', async () => {
  const {result, rerender, answer} = await renewDuringFirstRead()
  rerender(undefined)
  await answer()
  expect(result.current).toMatchObject({token: undefined, isError: false})
})

it('changes nothing under the person who confirms, and shows what is left once they have ended', async () => {
  const getToken = vi.spyOn(openapi, 'getToken').mockResolvedValue(OLD)
  const counter = atom(0)
  const {result} = renderQuery(() => {
    const refresh = useTradeRefresh(counter, true)
    return {refresh, ...useTradeToken('0xme', CHAINS.ETH, OLD, refresh)}
  }, undefined)
  await waitFor(() => expect(result.current.record?.amount).toBe(5))
  act(() => result.current.refresh.hold('confirmation'))
  getToken.mockClear().mockResolvedValue(tokenOf('coin', {amount: 2}))
  await act(async () => renewBalances(['0xme']))
  expect(getToken).not.toHaveBeenCalled()

  act(() => result.current.refresh.release('confirmation'))
  await waitFor(() => expect(result.current.record?.amount).toBe(2))
  expect(getToken).toHaveBeenCalledOnce()
})
