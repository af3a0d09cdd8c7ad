import {afterEach, expect, it, vi} from 'vitest'
import {customTestnetService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {apiCustomTestnet} from './apiCustomTestnet'

afterEach(() => vi.restoreAllMocks())

it("goes on from the node's count", async () => {
  vi.spyOn(customTestnetService, 'getTransactionCount').mockResolvedValue(7)
  const next = vi.spyOn(transactionHistoryService, 'getNonceByChain').mockReturnValue(9)
  expect(await apiCustomTestnet.getCustomTestnetNonce({address: '0xa', chainId: 5})).toBe(9)
  expect(next).toHaveBeenCalledWith('0xa', 5, 7)
})

it('asks for the networks of past transactions that nobody knows, each once', async () => {
  const getChainListByIds = vi.spyOn(openapi, 'getChainListByIds').mockResolvedValue([])
  const from = '0xa'
  for (const [nonce, chainId] of [1, 5, 5, 31337].entries()) {
    const record = {address: from, chainId, nonce, createdAt: nonce, hash: `0x${nonce}`, isPending: true}
    transactionHistoryService.addTx({...record, rawTx: {chainId, from}})
  }
  await apiCustomTestnet.getUsedCustomTestnetChainList()
  expect(getChainListByIds).toHaveBeenCalledWith({ids: '5,31337'})
})
