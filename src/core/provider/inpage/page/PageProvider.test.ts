// @vitest-environment happy-dom
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {sleep} from '@/core/foundation/sleep'
import {PageProvider} from './PageProvider'

interface Call {
  id: string
  method: string
  params: unknown
}

/** Stands in for the app. An answer that is a function says when it comes. */
function startApp(answers: Record<string, unknown>) {
  const calls: Call[] = []
  const post = (data: object, source: Window | null = window) =>
    window.dispatchEvent(new MessageEvent('message', {data: {name: 'ferno-provider', data}, source}))
  const answer = async ({id, method}: Call) => {
    const given = answers[method]
    const result = await (given instanceof Function ? given() : given)
    if (result !== undefined) post(result instanceof Error ? {id, error: result} : {id, result})
  }
  window.ReactNativeWebView = {
    postMessage: text => {
      const call: Call = JSON.parse(text).data
      calls.push(call)
      queueMicrotask(() => answer(call))
    },
  }
  const push = (method: string, params?: unknown) => post({method, params})
  return {calls, post, push}
}

const usual = {
  [SELF_CHECK_RPC_METHOD]: true,
  eth_chainId: '0x1',
  eth_accounts: [],
  ferno_getIsMetamaskMode: false,
  tabCheckin: null,
}
const settle = (ms = 10) => vi.advanceTimersByTimeAsync(ms)

async function openPage(answers: Record<string, unknown> = {}) {
  const app = startApp({...usual, ...answers})
  const provider = new PageProvider()
  const events: unknown[] = []
  for (const event of ['connect', 'chainChanged', 'accountsChanged', 'lock', 'unlock']) {
    provider.on(event, value => events.push([event, value]))
  }
  await settle()
  return {...app, provider, events}
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  window.ReactNativeWebView = undefined
})

it('raises events only when something changed, though the app repeats itself', async () => {
  const {push, events, post} = await openPage({eth_accounts: ['0xa']})
  push('ferno_accountsChanged', ['0xa'])
  push('ferno_chainChanged', {chainId: '0x1', networkVersion: '1'})
  expect(events.splice(0)).toEqual([['connect', {chainId: '0x1'}]])

  post({method: 'ferno_accountsChanged', params: ['0xbad']}, null)
  push('ferno_accountsChanged', ['0xb'])
  push('ferno_accountsChanged', ['0xb'])
  push('ferno_chainChanged', {chainId: '0x38', networkVersion: '56'})
  push('ferno_accountsChanged', [])
  push('lock')
  expect(events.splice(0)).toEqual([
    ['accountsChanged', ['0xb']],
    ['chainChanged', '0x38'],
    ['accountsChanged', []],
    ['lock', undefined],
  ])

  push('unlock')
  await settle()
  expect(events).toEqual([
    ['unlock', undefined],
    ['chainChanged', '0x1'],
    ['accountsChanged', ['0xa']],
  ])
})

it('believes what it is told rather than the answer to an earlier question', async () => {
  const chains = ['0x1', '0x38']
  const {push, events, provider} = await openPage({eth_chainId: () => sleep(20).then(() => chains.shift())})
  push('ferno_chainChanged', {chainId: '0x38'})
  await settle(60)
  expect(provider.chainId).toBe('0x38')
  expect(events).toEqual([['connect', {chainId: '0x38'}]])
})

it('gives a thousand requests at once each its own answer, and failures with their code', async () => {
  const failure = Object.assign(new Error('Not Allowed'), {code: 4001})
  const {provider, calls, post} = await openPage({eth_sign: failure})
  const numbers = Array.from({length: 1000}, (_, index) => index)
  const answers = Promise.all(numbers.map(number => provider.request({method: 'eth_call', params: [number]})))
  await settle()
  for (const {id, method, params} of calls.toReversed()) if (method === 'eth_call') post({id, result: params})
  expect(await answers).toEqual(numbers.map(number => [number]))

  await expect(provider.request({method: 'eth_sign'})).rejects.toMatchObject({code: 4001, message: 'Not Allowed'})
  await expect(provider.request(JSON.parse('{}'))).rejects.toMatchObject({code: -32600})
})

it('keeps requests until the app hears the page, and introduces it when the wallet lets it', async () => {
  let isDeaf = true
  let isHidden = true
  const refusal = Object.assign(new Error('Not Allowed'), {code: 4001})
  const hear = () => (isDeaf ? undefined : true)
  const {provider, calls} = await openPage({
    [SELF_CHECK_RPC_METHOD]: hear,
    ferno_getIsMetamaskMode: () => (isHidden ? refusal : false),
    web3: 'answer',
  })
  const answer = provider.request({method: 'web3'})
  await settle()
  expect(calls.some(({method}) => method === 'web3')).toBe(false)
  isDeaf = false
  await settle(50)
  expect(await answer).toBe('answer')

  const checkIns = () => calls.filter(({method}) => method === 'tabCheckin')
  await settle()
  expect(checkIns()).toHaveLength(0)
  isHidden = false
  await provider.request({method: 'web3'})
  await settle()
  await provider.request({method: 'web3'})
  expect(checkIns()).toHaveLength(1)
})

it('tells of accounts that the site may see, or no longer, by its own request', async () => {
  let accounts: string[] = []
  const permit = (given: string[]) => () => {
    accounts = given
    return null
  }
  const {provider, events} = await openPage({
    eth_accounts: () => accounts,
    wallet_requestPermissions: permit(['0xa']),
    wallet_revokePermissions: permit([]),
  })
  events.length = 0
  await provider.request({method: 'wallet_requestPermissions', params: [{eth_accounts: {}}]})
  expect(provider.selectedAddress).toBe('0xa')
  await provider.request({method: 'wallet_revokePermissions', params: [{eth_accounts: {}}]})
  expect(provider.selectedAddress).toBeNull()
  expect(events).toEqual([
    ['accountsChanged', ['0xa']],
    ['accountsChanged', []],
  ])
})

it('serves sites that wrap it, and those that know older names', async () => {
  const {provider, push} = await openPage({eth_requestAccounts: ['0xa']})
  const wrapped = new Proxy(provider, {})
  const [kept, removed, cleared] = [vi.fn(), vi.fn(), vi.fn()]
  wrapped.on('chainChanged', removed).on('chainChanged', kept).on('accountsChanged', cleared)
  wrapped.off('chainChanged', removed).removeAllListeners('accountsChanged')
  push('ferno_chainChanged', {chainId: '0x38'})
  push('ferno_accountsChanged', ['0xa'])
  expect([kept, removed, cleared].map(({mock}) => mock.calls)).toEqual([[['0x38']], [], []])
  expect(await wrapped.enable()).toEqual(['0xa'])
  expect([wrapped.isConnected(), wrapped.networkVersion, wrapped.selectedAddress]).toEqual([true, '56', '0xa'])
})

it('shows the flag that some sites look for before the page is read', async () => {
  const readyState = vi.spyOn(document, 'readyState', 'get').mockReturnValue('loading')
  const {provider, calls} = await openPage({ferno_getIsMetamaskMode: true})
  expect(provider.isMetaMask).toBe(true)
  const checkIns = () => calls.filter(({method}) => method === 'tabCheckin')
  expect(checkIns()).toHaveLength(0)
  readyState.mockRestore()
  document.dispatchEvent(new Event('DOMContentLoaded'))
  await settle()
  expect(checkIns()).toHaveLength(1)
})

it('fails what the app forgot when the page comes back from the history, and learns what it missed', async () => {
  const chains = ['0x1']
  const {provider, events} = await openPage({web3: () => undefined, eth_chainId: () => chains.pop() ?? '0x38'})
  const lost = provider.request({method: 'web3'})
  await settle()
  window.dispatchEvent(Object.assign(new Event('pageshow'), {persisted: true}))
  await expect(lost).rejects.toMatchObject({code: 4900})
  await settle()
  expect(events.at(-1)).toEqual(['chainChanged', '0x38'])
})

it('calls a listener of `once` one time, or never when it was removed', async () => {
  const {provider, push} = await openPage()
  const [heard, removed, added] = [vi.fn(), vi.fn(), vi.fn()]
  provider.once('lock', heard).once('lock', removed).removeListener('lock', removed).addListener('lock', added)
  push('lock')
  push('lock')
  expect([heard, removed, added].map(listener => listener.mock.calls.length)).toEqual([1, 0, 2])
})

it('answers the older ways to ask', async () => {
  const refusal = Object.assign(new Error('No'), {code: 4001})
  const {provider} = await openPage({eth_accounts: ['0xa'], eth_blockNumber: '0x5', eth_sign: refusal})
  const read = {id: 7, method: 'eth_blockNumber'}
  const refused = {id: 8, method: 'eth_sign'}
  const [single, failed, batch] = [vi.fn(), vi.fn(), vi.fn()]
  provider.send(read, single)
  provider.sendAsync(refused, failed)
  provider.sendAsync([read, refused], batch)
  await settle()

  const answer = {id: 7, jsonrpc: '2.0', result: '0x5'}
  const error = expect.objectContaining({code: 4001})
  expect(single.mock.calls).toEqual([[null, answer]])
  expect(failed.mock.calls).toEqual([[error, {id: 8, jsonrpc: '2.0', error}]])
  expect(batch.mock.calls).toEqual([[null, [answer, {id: 8, jsonrpc: '2.0', error}]]])
  expect(await provider.send('eth_blockNumber')).toMatchObject({result: '0x5'})
  expect(provider.send({id: 9, method: 'eth_accounts'})).toMatchObject({id: 9, result: ['0xa']})
  expect(() => provider.send(read)).toThrow('without a callback')
})
