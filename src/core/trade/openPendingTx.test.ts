import {expect, it, vi} from 'vitest'
import {transactionHistoryService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {recordOf} from '@/core/history/detail/testGroup'
import {openPendingTx} from './openPendingTx'

it('opens the transaction of that chain and hash, and nothing once the list has lost it', () => {
  const push = vi.fn()
  const others = {navigate: vi.fn(), replace: vi.fn(), replaceToFirst: vi.fn(), currentRouteName: vi.fn()}
  connectNavigator({isReady: () => true, push, ...others})
  const {address} = recordOf()
  const sent = {address, hash: '0xa1', chainId: 1, createdAt: Date.now()}
  transactionHistoryService.addTx(recordOf({...sent, chainId: 56}))
  transactionHistoryService.addTx(recordOf({...sent, hash: '0xb2', nonce: 5}))
  const data = {...sent, token: tokenOf('eth'), amount: 1, from: address, to: address, status: 'pending'} as const

  openPendingTx({type: 'send', data})
  expect(push).not.toHaveBeenCalled()

  transactionHistoryService.addTx(recordOf(sent))
  openPendingTx({type: 'send', data})
  expect(push.mock.lastCall?.[1]).toMatchObject({
    screen: 'HistoryLocalDetail',
    params: {title: 'Sent', data: {chainId: 1, nonce: 4}},
  })
})
