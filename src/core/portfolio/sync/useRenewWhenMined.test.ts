// @vitest-environment happy-dom
import {cleanup, renderHook, waitFor} from '@testing-library/react'
import {encodeFunctionData, erc20Abi, getAddress} from 'viem'
import {afterEach, expect, it, vi} from 'vitest'
import {keyringService, transactionHistoryService} from '@/core/container'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {recordOf} from '@/core/history/detail/testGroup'
import {alice} from '@/core/provider/testRequests'
import {cachedTokens} from './assetLists'
import {useRenewWhenMined} from './useRenewWhenMined'

const OWN = `0x${'ab'.repeat(20)}` as const
const STRANGER = `0x${'cd'.repeat(20)}` as const
const transferTo = (to: typeof OWN) => encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [to, 1n]})

vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([alice, {...alice, address: OWN}])
vi.spyOn(TokenItemEntity, 'willExpired').mockResolvedValue()
const refreshTokens = vi.spyOn(cachedTokens, 'refresh').mockResolvedValue(undefined)

const renewTotals = vi.spyOn(apiBalance, 'renew').mockResolvedValue()

afterEach(() => {
  cleanup()
  renewTotals.mockClear()
  refreshTokens.mockClear()
})

it.each([
  {nonce: 1, paid: 'coins to a stranger', call: {to: STRANGER}, renewed: []},
  {nonce: 2, paid: 'coins to another own address', call: {to: getAddress(OWN)}, renewed: [OWN]},
  {nonce: 3, paid: 'tokens to another own address', call: {to: STRANGER, data: transferTo(OWN)}, renewed: [OWN]},
])('renews what has changed after $paid', async ({nonce, call, renewed}) => {
  const {address} = alice
  const hash = `0x${nonce}`
  transactionHistoryService.addTx(recordOf({address, nonce, hash, rawTx: {from: address, chainId: 1, ...call}}))
  renderHook(useRenewWhenMined)

  eventBus.emit(EVENTS.TX_COMPLETED, {address, hash})
  await waitFor(() => expect(renewTotals).toHaveBeenCalledExactlyOnceWith([address.toLowerCase(), ...renewed]))
  expect(refreshTokens.mock.calls.map(([owner]) => owner)).toEqual(renewed)
})
