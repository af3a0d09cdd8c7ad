/*
 * Exercises CustomTestnetService against real nodes of a local network, replacing `fetch` or the
 * storage where a failure has to be staged. The network is started and funded once and shared by
 * the tests, so whatever a test changes on it must be put back. The wallet's own state is built
 * anew before each test: storage is emptied, the chain registry reset, then a service constructed.
 * Tests usually add a network first, because the service can ask a node only through the client
 * that adding creates.
 */
import {createWalletClient, http, numberToHex, parseEther, publicActions} from 'viem'
import {generatePrivateKey, privateKeyToAccount} from 'viem/accounts'
import {mainnet} from 'viem/chains'
import {afterAll, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {CONTRACTS} from '../../../local-network/chain/operator'
import {LocalNetworkControl} from '../../../local-network/control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../../../local-network/startLocalNetwork'
import {getChainList, updateChainStore} from '../foundation/chains/chainRegistry'
import {findChain} from '../foundation/chains/findChain'
import {recovery} from '../foundation/connectivity/Recovery'
import {makeAppStorage} from '../foundation/storage/makeAppStorage'
import {CustomTestnetService} from './CustomTestnetService'

const {storage, mmkv} = makeAppStorage({id: 'testnets of a test'})
const account = privateKeyToAccount(generatePrivateKey())
const address = account.address

let network: LocalNetwork
let control: LocalNetworkControl
let service: CustomTestnetService
/**
 * The local network runs nodes for ids 1 and 56, used throughout. A test that needs a mismatch
 * spreads this input and overrides one field, so the URL still leads to the node of the original
 * id.
 */
const input = (id: number) => ({id, name: 'Homemade', nativeTokenSymbol: 'HOME', rpcUrl: network.rpcUrls[id] ?? ''})

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  control = new LocalNetworkControl(network.apiUrl)
  // Funds for the balance tests: 3,000,000 of the dollar's smallest units are 3 dollars, as that
  // contract has 6 decimals.
  await control.fund({address, amount: parseEther('2')})
  await control.fund({address, amount: 3_000_000n, token: CONTRACTS.dollar})
})
afterAll(() => network.stop())

beforeEach(async () => {
  // Must come before the service is constructed, since the constructor reads the storage. With
  // nothing stored it also sets the registry's testnets to an empty list, which drops those of the
  // test before.
  mmkv.clearAll()
  // The chains of the local network have well-known ids: here nobody knows them.
  updateChainStore({mainnetList: getChainList('mainnet').filter(chain => chain.id !== 1 && chain.id !== 56)})
  service = new CustomTestnetService({storageAdapter: storage})
})

describe('a network', () => {
  it('is known to the wallet as soon as its node has answered, and after a restart', async () => {
    // 56 is 0x38 in hexadecimal.
    expect(await service.add(input(56))).toMatchObject({enum: 'CUSTOM_56', hex: '0x38', isTestnet: true})
    await service.add(input(1))
    // Added as 56, then 1: the list goes by id, not by the order of adding.
    expect(service.getList().map(chain => chain.id)).toEqual([1, 56])
    expect(findChain({enum: 'CUSTOM_56'})?.name).toBe('Homemade')

    // Empties the registry but not the storage, so the lookup below can succeed only if the
    // constructor of the second service puts the network back.
    updateChainStore({testnetList: []})
    const restarted = new CustomTestnetService({storageAdapter: storage})
    expect(findChain({enum: 'CUSTOM_56'})?.name).toBe('Homemade')
    expect(await restarted.getClient(56)?.request({method: 'eth_chainId'})).toBe('0x38')
  })

  it('may have a node at home, without a certificate', async () => {
    // Builds a new Response per call, because a body can be read only once and both the probe and
    // the later request read one.
    const reply = async () => Response.json({result: '0x38'})
    const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(reply)
    onTestFinished(() => fetch.mockRestore())
    await service.add({...input(56), rpcUrl: 'http://192.168.0.2:8545'})
    expect(await service.getClient(56)?.request({method: 'eth_chainId'})).toBe('0x38')
  })

  it.each([
    {node: 'is away', fails: () => Promise.reject(new TypeError('offline')), asked: 1},
    {node: 'has refused', fails: async () => Response.json({error: {code: 3, message: 'reverted'}}), asked: 0},
  ])('whose node $node is read again by itself $asked times', async ({fails, asked}) => {
    // Added while `fetch` is still real, so that the probe succeeds and only the balance read
    // meets the failure.
    await service.add(input(56))
    // Just the timeouts are faked; promises go on settling by themselves.
    vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
    const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(fails)
    const readAgain = vi.fn()
    const leave = recovery.addWaiter({readAgain})
    recovery.start()
    onTestFinished(() => {
      recovery.stop()
      leave()
      fetch.mockRestore()
      vi.useRealTimers()
    })
    await expect(service.getBalance({chainId: 56, address})).rejects.toBeDefined()
    // The node is well again before the clock moves on. A waiter is then told to read again after
    // a lost connection, but not after an error that the node itself returned, since asking again
    // would not change that.
    fetch.mockImplementation(async () => Response.json({result: '0x1'}))
    await vi.advanceTimersByTimeAsync(5000)
    expect(readAgain).toHaveBeenCalledTimes(asked)
  })

  it('is not added for a person who has left before its node answered', async () => {
    const visit = new AbortController()
    // Deliberately not awaited: the visit has to end while the probe is still under way. The
    // service looks at the signal once the probe is done.
    const adding = service.add(input(56), visit.signal)
    visit.abort()
    await expect(adding).rejects.toThrow('given up')
    expect(service.getList()).toEqual([])
  })

  it('is neither added nor deleted when that cannot be stored', async () => {
    await service.add(input(56))
    const write = vi.spyOn(storage, 'setItem').mockImplementation(() => {
      throw new Error('disk full')
    })
    onTestFinished(() => write.mockRestore())
    await expect(service.add(input(1))).rejects.toThrow('disk full')
    // The throw comes before the client and the registry are touched, which is why the network is
    // still listed below.
    expect(() => service.remove(56)).toThrow('disk full')
    expect(service.getList().map(chain => chain.id)).toEqual([56])
  })

  it('is refused with the field at fault', async () => {
    const refusal = async (change: object) => {
      const answer = await service.add({...input(56), ...change})
      // Gives `false` if the network was accepted, so an unexpected success fails the comparison.
      return 'error' in answer && answer.error
    }
    expect(await refusal({id: 8453})).toMatchObject({key: 'id', status: 'alreadySupported'})
    // The URL is still that of node 56, which reports 56 where 5 is claimed.
    expect(await refusal({id: 5})).toEqual({key: 'rpcUrl', message: 'page.customTestnet.rpcMismatch'})
    const unreachable = {key: 'rpcUrl', message: 'page.customTestnet.rpcUnavailable'}
    expect(await refusal({rpcUrl: 'http://127.0.0.1:1'})).toEqual(unreachable)
    expect(service.getList()).toEqual([])

    await service.add(input(56))
    // The same input is refused by `add` but accepted by `update`, which does not look for a known
    // chain.
    expect(await refusal({})).toMatchObject({key: 'id', status: 'alreadyAdded'})
    expect(await service.update({...input(56), name: 'Renamed'})).toMatchObject({name: 'Renamed'})
  })

  it('takes its tokens with it', async () => {
    await service.add(input(56))
    service.addToken({chainId: 56, id: CONTRACTS.leaf, symbol: 'LEAF', decimals: 18})
    service.remove(56)
    expect([service.store.customTokenList, service.getClient(56), findChain({id: 56})]).toEqual([
      [],
      undefined,
      undefined,
    ])
    await expect(service.getGasPrice(56)).rejects.toThrow('Invalid chainId: 56')
  })
})

describe('a transaction', () => {
  it('is estimated, sent and followed through the node', async () => {
    await service.add(input(1))
    const tx = {to: CONTRACTS.exchange, value: '0x1'}
    // 21000 is the fixed gas cost of a plain transfer.
    expect(await service.estimateGas({chainId: 1, address, tx: {to: address, value: '0x1'}})).toBe('21000')
    await expect(service.estimateGas({chainId: 1, address, tx: {...tx, data: '0x12345678'}})).rejects.toMatchObject({
      message: expect.stringContaining('revert'),
    })
    // `latest` counts mined transactions, so the second count must wait for the receipt.
    const nonce = await service.getTransactionCount({chainId: 1, address, blockTag: 'latest'})
    const wallet = createWalletClient({account, chain: mainnet, transport: http(network.rpcUrls[1])})
    const hash = await wallet.sendTransaction({to: address, value: 1n})
    // The node answers with the hash before it has mined the block.
    await wallet.extend(publicActions).waitForTransactionReceipt({hash, pollingInterval: 50})
    expect(await service.getTransactionCount({chainId: 1, address, blockTag: 'latest'})).toBe(nonce + 1)
    expect(await service.getTransactionReceipt({chainId: 1, hash})).toMatchObject({
      transactionHash: hash,
      status: '0x1',
    })
    expect(await service.getTx({chainId: 1, hash})).toMatchObject({hash, code: 0, status: 1, gas_used: 21000})

    const unknown = `0x${'0'.repeat(64)}`
    // A receipt of null makes getTransactionReceipt throw, which getTx turns into code -1.
    expect(await service.getTx({chainId: 1, hash: unknown})).toMatchObject({hash: unknown, code: -1, gas_used: 0})
  })

  it.each([
    {gasPrice: 100, prices: [110, 94, 120, 97, 125, 98, 0, 0]},
    {gasPrice: 15, prices: [17, 14, 18, 15, 19, 15, 0, 0]},
  ])('is offered four prices around $gasPrice wei', async ({gasPrice, prices}) => {
    // Stands in for the node on this one instance, so no network has to be added. With 15 wei the
    // rounding shows: 110% is 16.5 and becomes 17, while 94% is 14.1 and becomes 14. The closing
    // zeros are the custom level's default.
    service.getGasPrice = async () => String(gasPrice)
    const market = await service.getGasMarket({chainId: 1})
    expect(market.map(level => level.level)).toEqual(['slow', 'normal', 'fast', 'custom'])
    expect(market.flatMap(level => [level.price, level.priority_price])).toEqual(prices)
  })
})

describe('tokens', () => {
  /** As an earlier chain had it at this address. */
  const dollar = {chainId: 1, id: CONTRACTS.dollar, symbol: 'MINE', decimals: 18}

  it('are read from the contract, and keep the symbol with which they were added', async () => {
    await service.add(input(1))
    const query = {chainId: 1, address, tokenId: CONTRACTS.dollar}
    expect(await service.getToken(query)).toMatchObject({symbol: 'PUSD', decimals: 6, amount: 3, rawAmount: '3000000'})
    expect(await service.getToken({chainId: 1, address})).toMatchObject({id: 'custom_1', symbol: 'HOME', decimals: 18})

    service.addToken(dollar)
    // The stored symbol wins, the stored 18 decimals do not: with 18, the amount would be far
    // below 3.
    expect(await service.getToken(query)).toMatchObject({symbol: 'MINE', decimals: 6, amount: 3})
    expect(() => service.addToken({...dollar, id: dollar.id.toUpperCase()})).toThrow('Token already added')
  })

  it('are left out when their decimals or amount are so long that the app would stand still', async () => {
    await service.add(input(1))
    service.addToken(dollar)
    const fetch = vi.spyOn(globalThis, 'fetch')
    onTestFinished(() => fetch.mockRestore())
    // Every request gets this number. As a coin balance it is fine; as decimals it exceeds the
    // limit and counts as "no such token", so the list stays complete.
    fetch.mockImplementation(async () => Response.json({result: numberToHex(100_000_000, {size: 32})}))
    expect(await service.getTokenList({address})).toMatchObject({tokens: [{symbol: 'HOME'}], isComplete: true})
    // Now the coin's balance cannot be read either, and that is no sign of absence, so the list is
    // incomplete.
    fetch.mockImplementation(async () => Response.json({result: `0x${'f'.repeat(100_000)}`}))
    expect(await service.getTokenList({address})).toMatchObject({tokens: [], isComplete: false})
    await expect(service.getGasPrice(1)).rejects.toThrow('could not be read')
  })

  it('are found by symbol, by address and on every network', async () => {
    await service.add(input(1))
    await service.add(input(56))
    service.addToken(dollar)
    // Appends 'unknown' when a node left the answer open.
    const find = async (query: object) => {
      const {tokens, isComplete} = await service.getTokenList({address, ...query})
      return [...tokens.map(({chainId, symbol}) => `${chainId} ${symbol}`), ...(isComplete ? [] : ['unknown'])]
    }
    expect(await find({})).toEqual(['1 MINE', '1 HOME', '56 HOME'])
    expect(await find({q: 'hom', chainId: 56})).toEqual(['56 HOME'])
    // LEAF was never added, so the address is looked up on every network, even though one was
    // named.
    expect(await find({q: CONTRACTS.leaf, chainId: 1})).toEqual(['1 LEAF', '56 LEAF'])
    expect(await find({q: CONTRACTS.dollar, isRemote: true})).toEqual(['1 MINE', '56 PUSD'])

    // A person's own address holds no contract; that is a clear answer, hence no 'unknown'.
    expect(await find({q: address})).toEqual([])

    // Node 56 stops answering. A query limited to chain 1 does not ask it and stays complete.
    await control.answer({path: '/rpc/56', drop: true})
    expect(await find({})).toEqual(['1 MINE', '1 HOME', 'unknown'])
    expect(await find({chainId: 1})).toEqual(['1 MINE', '1 HOME'])
    expect(await find({q: CONTRACTS.leaf})).toEqual(['1 LEAF', 'unknown'])
    // The nodes are shared, so the usual answers must be restored.
    await control.answerAsUsual()
  })
})
