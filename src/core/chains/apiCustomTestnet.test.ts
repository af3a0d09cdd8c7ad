import {afterEach, describe, expect, it, vi} from 'vitest'
import {
  customTestnetService,
  dappService,
  preferenceService,
  sessionService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {chainOfOrigin} from '@/core/dapps/dappChain'
import {openapi} from '@/core/foundation/api/openapi'
import {
  addCustomTestnet,
  getCustomTestnetNonce,
  getUsedCustomTestnetChainList,
  removeCustomTestnet,
} from './apiCustomTestnet'

afterEach(() => vi.restoreAllMocks())

it("goes on from the node's count", async () => {
  vi.spyOn(customTestnetService, 'getTransactionCount').mockResolvedValue(7)
  const next = vi.spyOn(transactionHistoryService, 'getNonceByChain').mockReturnValue(9)
  expect(await getCustomTestnetNonce({address: '0xa', chainId: 5})).toMatchObject({recommendNonce: '0x9'})
  expect(next).toHaveBeenCalledWith('0xa', 5, 7)
})

it('asks for the networks of past transactions that nobody knows, each once', async () => {
  const getChainListByIds = vi.spyOn(openapi, 'getChainListByIds').mockResolvedValue([])
  const from = '0xa'
  for (const [nonce, chainId] of [1, 5, 5, 31337].entries()) {
    const record = {address: from, chainId, nonce, createdAt: nonce, hash: `0x${nonce}`, isPending: true}
    transactionHistoryService.addTx({...record, rawTx: {chainId, from}})
  }
  await getUsedCustomTestnetChainList()
  expect(getChainListByIds).toHaveBeenCalledWith({ids: '5,31337'})
})

describe('what was sent to a network', () => {
  const network = {id: 4242, name: 'Mine', rpcUrl: 'http://node.test', nativeTokenSymbol: 'M', scanLink: ''}
  const sender = {address: '0xb', chainId: network.id}
  const nextNonce = async (of = sender) => Number((await getCustomTestnetNonce(of)).recommendNonce)

  /** A node that has mined `count` transactions of the sender, and knows these. */
  async function addNetwork(count: number | null | '', known: string[] = []) {
    const answer = ({method, params}: {method: string; params: string[]}) => {
      if (method === 'eth_chainId') return network.id
      if (method === 'eth_getTransactionCount') return typeof count === 'number' ? `0x${count.toString(16)}` : count
      return known.includes(params[0] ?? '') ? {} : null
    }
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (_url, init) =>
      Response.json({result: answer(JSON.parse(String(init?.body)))}),
    )
    await addCustomTestnet(network)
  }

  function send(...nonces: number[]) {
    const rawTx = {chainId: network.id, from: sender.address}
    for (const nonce of nonces) {
      const outcome = nonce === 9 ? {isPending: true} : {isPending: false, isCompleted: true}
      transactionHistoryService.addTx({...sender, nonce, createdAt: nonce, hash: `0x${nonce}`, rawTx, ...outcome})
    }
    transactionWatcherService.addTx('0xb_9_CUSTOM_4242', {nonce: '9', hash: '0x9', chain: 'CUSTOM_4242'})
  }

  afterEach(() => {
    removeCustomTestnet(network.id)
    transactionHistoryService.forget({chainId: network.id})
  })

  it.each([
    {node: 'has begun anew', count: 1, known: [], next: 1},
    {node: 'lags behind', count: 8, known: ['0x7'], next: 10},
    {node: 'has mined it all', count: 9, known: [], next: 10},
  ])('counts for the next nonce unless the node has begun anew: it $node', async ({count, known, next}) => {
    await addNetwork(count, known)
    send(7, 8, 9)
    expect(await nextNonce()).toBe(next)
    expect(transactionWatcherService.hasTx('0xb_9_CUSTOM_4242')).toBe(next === 10)
  })

  it.each([
    {node: 'has not seen the first payment', earlier: []},
    {node: 'has dropped the older ones from its index', earlier: [7]},
  ])('is kept while a node that lags behind $node', async ({earlier}) => {
    await addNetwork(8)
    send(...earlier)
    const rawTx = {chainId: network.id, from: sender.address}
    for (const nonce of [8, 9])
      transactionHistoryService.addTx({...sender, nonce, createdAt: nonce, hash: `0x${nonce}`, rawTx, isPending: true})
    // Mined a moment ago.
    transactionHistoryService.completeTx({...sender, nonce: 8, hash: '0x8'})
    expect(await nextNonce()).toBe(10)
  })

  it.each([null, '' as const])('is kept when a broken node counts them as %j and knows none', async count => {
    await addNetwork(count)
    send(7, 8, 9)
    await expect(nextNonce()).rejects.toThrow('could not be read')
    expect(transactionWatcherService.hasTx('0xb_9_CUSTOM_4242')).toBe(true)
  })

  it("is kept while another chain's node has its address, as on another home's network", async () => {
    await addNetwork(9)
    send(8, 9)
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (_url, init) => {
      const {method} = JSON.parse(String(init?.body))
      return Response.json({result: method === 'eth_getTransactionByHash' ? null : '0x0'})
    })
    await expect(nextNonce()).rejects.toThrow('does not match')
    await addNetwork(9, ['0x8', '0x9'])
    expect(await nextNonce()).toBe(10)
  })

  it('is kept of an address that has paid since the node began anew', async () => {
    await addNetwork(1)
    const other = {address: '0xc', chainId: network.id}
    const rawTx = {chainId: network.id, from: other.address}
    transactionHistoryService.addTx({...other, nonce: 1, createdAt: 1, hash: '0xnew', rawTx, isPending: true})
    send(7)
    expect(await nextNonce()).toBe(1)
    expect(await nextNonce(other)).toBe(2)
  })

  it('is forgotten with it while it is pending, and so is its gas price', async () => {
    await addNetwork(9)
    send(7, 8, 9)
    preferenceService.updateLastTimeGasSelection(network.id, {lastTimeSelect: 'gasPrice', gasPrice: 7})
    await removeCustomTestnet(network.id)
    expect(transactionHistoryService.getChainIds()).toContain(network.id)
    expect(transactionWatcherService.hasTx('0xb_9_CUSTOM_4242')).toBe(false)
    await addNetwork(9)
    expect(await nextNonce()).toBe(9)
    expect(preferenceService.getLastTimeGasSelection(network.id)).toBeUndefined()
  })

  it('is not followed by more from its sites: they are told of Ethereum when it is deleted', async () => {
    await addNetwork(9)
    const origin = 'https://shop.example'
    dappService.addDapp({origin, isConnected: true, chainId: 'CUSTOM_4242'})
    const tell = vi.spyOn(sessionService, 'broadcastEvent')
    await removeCustomTestnet(network.id)
    expect(tell).toHaveBeenCalledExactlyOnceWith('ferno_chainChanged', {chainId: '0x1', networkVersion: '1'}, origin)
    // The site has heard of no other chain when the network comes back.
    await addNetwork(9)
    expect(chainOfOrigin(origin).hex).toBe('0x1')
  })

  it('is not counted on the home, for the history does not list it', async () => {
    await addNetwork(9)
    send(9)
    expect(transactionHistoryService.getPendingsAddresses([sender.address]).pendingsLength).toBe(0)
    transactionHistoryService.completeTx({...sender, nonce: 9, hash: '0x9'})
    expect(transactionHistoryService.getSucceedCount()).toBe(0)
  })
})
