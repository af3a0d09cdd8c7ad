/*
 * Checks where `CustomRPCService` sends the calls of a chain, and what it makes of the answers. A
 * local HTTP server plays the endpoints, one per path: a test fills `answers`, and `asked` records
 * what arrived. The remote API is a pair of mocks, so a call to `ethRpc` shows that the endpoints
 * were passed over. The service fetches its list while it is constructed, so the mocks and the
 * storage have to be ready before `start`, and a turn must pass before the endpoints can be used.
 */
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {type LocalServer, listen} from '../../../local-network/http/listen'
import {readBody} from '../../../local-network/http/readBody'
import {isAnswerLost} from '../foundation/api/fetchBody'
import {INTERNAL_REQUEST_ORIGIN} from '../foundation/config/constants'
import {makeAppStorage} from '../foundation/storage/makeAppStorage'
import {CustomRPCService} from './CustomRPCService'
import {callWithFallbackRpcs} from './fallbackRpcs'

const {storage, mmkv} = makeAppStorage({id: 'RPCs of a test'})
/**
 * Not among `BE_SUPPORTED_METHODS`, so it goes to the published endpoints where the chain has
 * some.
 */
const receipt = {method: 'eth_getTransactionReceipt', params: ['0xhash']}
/**
 * A timer runs after the promises that are already settled, which lets the constructor's unawaited
 * `syncDefaultRPC` finish.
 */
const endOfTurn = () => new Promise(resolve => setTimeout(resolve))

let node: LocalServer
/** What the endpoint at each path answers, and after how many milliseconds. */
let answers: Record<string, {body: object; after?: number}>
let asked: string[]

beforeAll(async () => {
  node = await listen(0)
  node.answerWith(async (request, response) => {
    const {method} = JSON.parse(await readBody(request))
    asked.push(`${request.url} ${method}`)
    // A path without an entry answers with an empty object, neither a result nor an error.
    const {body, after = 0} = answers[request.url ?? ''] ?? {body: {}}
    // The status is 200 even for a refusal: the error is in the JSON body.
    setTimeout(() => response.writeHead(200, {'content-type': 'application/json'}).end(JSON.stringify(body)), after)
  })
})
afterAll(() => node.close())

const ethRpc = vi.fn()
const getDefaultRPCs = vi.fn()
const start = () => new CustomRPCService({storageAdapter: storage, openapi: {ethRpc, getDefaultRPCs}})

async function startWithEndpoints(...paths: string[]) {
  const rpcUrl = paths.map(path => node.url + path)
  getDefaultRPCs.mockResolvedValue({rpcs: [{chainId: 'eth', rpcUrl, txPushToRPC: true}]})
  const service = start()
  await endOfTurn()
  return service
}

beforeEach(() => {
  // The services of all tests share this storage, and a list kept from the last test would be
  // loaded by the next.
  mmkv.clearAll()
  asked = []
  ethRpc.mockReset().mockResolvedValue('from the remote API')
  getDefaultRPCs.mockReset().mockResolvedValue({rpcs: []})
})
afterEach(() => vi.useRealTimers())

describe('the published endpoints', () => {
  it('are asked for again after an hour, and stay when no list comes', async () => {
    const service = await startWithEndpoints('/a')
    const updatedAt = service.getDefaultRPCLastUpdateAt()
    expect(service.getDefaultRPC('eth')?.rpcUrl).toEqual([`${node.url}/a`])

    getDefaultRPCs.mockRejectedValue(new Error('offline'))
    // Only `Date` is faked, as real timers are still needed elsewhere. 59 minutes are within the
    // hour, so the count stays at the one call of the constructor.
    vi.useFakeTimers({now: updatedAt + 59 * 60_000, toFake: ['Date']})
    await service.syncDefaultRPC(false)
    expect(getDefaultRPCs).toHaveBeenCalledTimes(1)
    vi.setSystemTime(updatedAt + 61 * 60_000)
    // The request is made and fails, but the failure is swallowed and the time of the last list is
    // not moved.
    await service.syncDefaultRPC(false)
    expect(getDefaultRPCs).toHaveBeenCalledTimes(2)
    getDefaultRPCs.mockResolvedValue({rpcs: []})
    // Forced, so age does not matter. An empty list is dropped before anything is written.
    await service.syncDefaultRPC()
    expect(service.getDefaultRPC('eth')).toBeDefined()
    expect(service.getDefaultRPCLastUpdateAt()).toBe(updatedAt)
  })

  it('answer what the remote API does not', async () => {
    const service = await startWithEndpoints('/a')
    answers = {'/a': {body: {result: null}}}
    expect(await service.defaultEthRPC({chainServerId: 'eth', ...receipt})).toBeNull()
    expect(ethRpc).not.toHaveBeenCalled()

    // The first goes to the remote API for its method, the second because `bsc` has no published
    // endpoint.
    await service.defaultEthRPC({chainServerId: 'eth', method: 'eth_call', params: []})
    await service.defaultEthRPC({chainServerId: 'bsc', ...receipt})
    const origin = encodeURIComponent(INTERNAL_REQUEST_ORIGIN)
    expect(ethRpc.mock.calls).toEqual([
      ['eth', {origin, method: 'eth_call', params: []}],
      ['bsc', {origin, ...receipt}],
    ])
  })

  it('are read one after the other', async () => {
    const service = await startWithEndpoints('/a', '/b')
    const ask = () => service.defaultEthRPC({chainServerId: 'eth', ...receipt})
    answers = {'/a': {body: {error: {code: 1}}}, '/b': {body: {result: 'b'}}}
    expect(await ask()).toBe('b')
    // The first has not heard of a transaction that the second has mined.
    answers = {'/a': {body: {result: null}}, '/b': {body: {result: 'b'}}}
    expect(await ask()).toBe('b')
    // Knowing nothing is still an answer, and counts for more than the error of the other.
    answers = {'/a': {body: {result: null}}, '/b': {body: {error: {code: 2}}}}
    expect(await ask()).toBeNull()
    // When all of them fail, the error of the first in the list is reported.
    answers = {'/a': {body: {error: {code: 1}}}, '/b': {body: {error: {code: 2}}}}
    await expect(ask()).rejects.toEqual({code: 1})
  })

  it('are not all asked for a page when the first one knows nothing', async () => {
    const service = await startWithEndpoints('/a', '/b')
    answers = {'/a': {body: {result: null}}, '/b': {body: {result: 'b'}}}
    // A foreign origin turns `doubtsNull` off, so the first `null` is final and `/b` is left
    // alone.
    expect(await service.defaultEthRPC({chainServerId: 'eth', origin: 'https://shop.test', ...receipt})).toBeNull()
    expect(asked).toEqual(['/a eth_getTransactionReceipt'])
  })

  it('find what one does not know although another is silent', async () => {
    // `/silent` never settles. Waiting for it without limit would keep `/ahead` from being heard.
    const answers: Record<string, unknown> = {'/behind': null, '/silent': new Promise(() => {}), '/ahead': 'mined'}
    expect(await callWithFallbackRpcs(Object.keys(answers), async url => answers[url])).toBe('mined')
  })

  const refusal = (code: number, after = 0) => ({body: {error: {code}}, after})
  const push = (service: CustomRPCService) =>
    service.defaultRPCSubmitTxWithFallback('eth', 'eth_sendRawTransaction', ['0xraw'])

  it('are pushed to at once, and one that takes the transaction is enough', async () => {
    const service = await startWithEndpoints('/a', '/b')
    // The refusal comes first and must not end the push while `/b` still has 60 ms to go.
    answers = {'/a': refusal(1), '/b': {body: {result: '0xhash'}, after: 60}}
    expect(await push(service)).toEqual(['0xhash', `${node.url}/b`])
    // Sorted, because requests sent at once may arrive in either order.
    expect(asked.sort()).toEqual(['/a eth_sendRawTransaction', '/b eth_sendRawTransaction'])

    // `/b` refuses sooner, yet the error of `/a` is given: the order of the list decides, not that
    // of arrival.
    answers = {'/a': refusal(1, 60), '/b': refusal(2)}
    await expect(push(service)).rejects.toEqual({code: 1})

    // This message tells that the node already has the transaction, so it is preferred to the
    // earlier refusal.
    const known = {message: 'already known'}
    answers = {'/a': refusal(1), '/b': {body: {error: known}}}
    await expect(push(service)).rejects.toEqual(known)
  })

  it('take a payment also on a phone whose engine lacks `Promise.any`', async () => {
    const {any} = Promise
    Object.assign(Promise, {any: undefined})
    // Registered before anything can fail, so that later tests get the real function back.
    onTestFinished(() => void Object.assign(Promise, {any}))
    const service = await startWithEndpoints('/a', '/b')
    answers = {'/a': refusal(1), '/b': {body: {result: '0xhash'}}}
    expect(await push(service)).toEqual(['0xhash', `${node.url}/b`])
  })

  it('get nothing over a connection that is not encrypted', async () => {
    const fetch = vi.spyOn(globalThis, 'fetch')
    onTestFinished(() => fetch.mockRestore())
    getDefaultRPCs.mockResolvedValue({rpcs: [{chainId: 'eth', rpcUrl: ['http://node.test'], txPushToRPC: true}]})
    const service = start()
    await endOfTurn()
    // The error is caught as a value, since two checks follow on it.
    const error = await push(service).catch(error => error)
    expect(error).toMatchObject({name: 'InsecureAddressError'})
    // The transaction is known not to be on its way, and may be sent again.
    expect(isAnswerLost(error)).toBe(false)
    expect(fetch).not.toHaveBeenCalled()
  })

  it('are missing for some chains', async () => {
    const push = start().defaultRPCSubmitTxWithFallback('bsc', 'eth_sendRawTransaction', [])
    await expect(push).rejects.toThrow('No available rpc for bsc')
  })
})

describe('an endpoint of the person', () => {
  it('is probed at most once a minute', async () => {
    const service = start()
    // Without an address nothing is asked and no outcome is kept.
    expect(await service.ping('ETH')).toBe(false)
    service.setRPC('ETH', `${node.url}/own`)
    answers = {'/own': {body: {result: '0x1'}}}
    // The second answer comes from the kept outcome, which is why the server sees a single
    // request.
    expect([await service.ping('ETH'), await service.ping('ETH')]).toEqual([true, true])
    expect(asked).toEqual(['/own eth_blockNumber'])

    service.setRPCEnable('ETH', false)
    // A new address discards the kept outcome, so the next ping really probes. The entry stays
    // switched off, because `setRPC` lets the existing `enable` win over its default.
    service.setRPC('ETH', 'http://127.0.0.1:1')
    expect(await service.ping('ETH')).toBe(false)
    expect(service.getRPCByChain('ETH')).toEqual({url: 'http://127.0.0.1:1', enable: false})
  })

  it('is forgotten when its chain is', () => {
    const entry = {url: 'https://a', enable: true}
    // Written before the service exists, because unknown chains are dropped in the constructor.
    storage.setItem('rpc', {customRPC: {ETH: entry, GONE: entry}})
    const service = start()
    expect(service.store.customRPC).toEqual({ETH: entry})
    // The entry of `ETH` is stored and enabled, yet both methods answer as if there were none.
    expect([service.hasCustomRPC('ETH'), service.getAllRPC()]).toEqual([false, {}])
  })
})
