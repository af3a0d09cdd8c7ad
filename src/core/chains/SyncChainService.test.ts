import {types} from 'node:util'
import {afterAll, afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {MetamaskModeService} from '@/core/dapps/MetamaskModeService'
import {getChainList, updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {settings} from '@/platform/settings'
import {type LocalServer, listen} from '../../../local-network/http/listen'
import {SyncChainService} from './SyncChainService'

const {storage, mmkv} = makeAppStorage({id: 'lists of a test'})
const MINUTE = 60_000
const published = {id: 'eth', community_id: 1, name: 'Renamed', native_token: {id: 'eth', symbol: 'ETH', decimals: 18}}

let server: LocalServer
let files: Record<string, unknown>
let downloads: string[]
const service: {timer: ReturnType<typeof setInterval> | null} = {timer: null}

beforeAll(async () => {
  server = await listen(0)
  server.answerWith((request, response) => {
    downloads.push(request.url ?? '')
    response.end(JSON.stringify(files[request.url ?? '']))
  })
  settings.FERNO_STATIC_URL = server.url
})
afterAll(() => server.close())

beforeEach(() => {
  mmkv.clearAll()
  downloads = []
  updateChainStore({mainnetList: [CHAINS.ETH]})
})
afterEach(() => {
  if (service.timer) clearInterval(service.timer)
  vi.useRealTimers()
})

const chainNames = () => getChainList('mainnet').map(chain => chain.name)

it('lets the registry follow the published chains', async () => {
  files = {'/supported_chains.json': [published, {...published, id: 'off', community_id: 9, is_disabled: true}]}
  const sync = Object.assign(service, new SyncChainService({storageAdapter: storage}))
  await vi.waitFor(() => expect(chainNames()).toEqual(['Renamed']))
  expect(sync.store.data.chains).toHaveLength(1)
})

it.each([
  {kind: 'an empty list', file: []},
  {kind: 'no list', file: {error: 'gone'}},
  {kind: 'only disabled chains', file: [{...published, is_disabled: true}]},
  {kind: 'a record without its id', file: [published, {name: 'x'}]},
])('keeps the chains known so far when it downloads $kind', async ({file}) => {
  storage.setItem('syncChain', {data: {chains: [CHAINS.ETH, CHAINS.BSC], updatedAt: 1}})
  files = {'/supported_chains.json': file}
  const sync = new SyncChainService({storageAdapter: storage})
  Object.assign(service, {timer: sync.timer})
  expect(chainNames()).toEqual([CHAINS.ETH.name, CHAINS.BSC.name])
  expect(getChainList('mainnet').some(types.isProxy), 'a look-up goes through the store').toBe(false)
  await sync.syncMainnetChainList()
  expect([chainNames().length, sync.store.data.updatedAt]).toEqual([2, 1])
})

it('asks again soon after a first start without a network, and then by the hour', async () => {
  vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval']})
  files = {}
  const sync = new SyncChainService({storageAdapter: storage})
  await vi.waitFor(() => expect(downloads).toHaveLength(1))
  files = {'/supported_chains.json': [published]}
  vi.advanceTimersByTime(MINUTE / 2)
  await vi.waitFor(() => expect(chainNames()).toEqual(['Renamed']))
  vi.advanceTimersByTime(58 * MINUTE)
  expect(downloads).toHaveLength(2)
  Object.assign(service, {timer: sync.timer})
})

it('downloads at once what it holds from a time to come', async () => {
  const data = {updatedAt: Date.now() + 1000 * MINUTE}
  storage.setItem('syncChain', {data: {...data, chains: [CHAINS.BSC]}})
  storage.setItem('metamaskMode', {data: {...data, sites: ['a.com']}})
  files = {'/supported_chains.json': [published], '/fake_mm_dapps.json': ['b.com']}
  const {timer} = new MetamaskModeService({storageAdapter: storage})
  Object.assign(service, new SyncChainService({storageAdapter: storage}))
  await vi.waitFor(() => expect(downloads.toSorted()).toEqual(['/fake_mm_dapps.json', '/supported_chains.json']))
  if (timer) clearInterval(timer)
})

it('downloads nothing while its copy is fresh, and again when the period ends', async () => {
  vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval']})
  storage.setItem('metamaskMode', {data: {sites: ['a.com'], updatedAt: Date.now() - 10 * MINUTE}})
  files = {'/fake_mm_dapps.json': ['b.com']}
  const modes = new MetamaskModeService({storageAdapter: storage})
  Object.assign(service, {timer: modes.timer})
  expect([modes.checkIsMetamaskMode('https://a.com'), modes.checkIsMetamaskMode('https://a.com/x')]).toEqual([
    true,
    false,
  ])
  expect(downloads).toEqual([])

  vi.advanceTimersByTime(30 * MINUTE)
  await vi.waitFor(() => expect(modes.checkIsMetamaskMode('https://b.com')).toBe(true))
  expect(downloads).toEqual(['/fake_mm_dapps.json'])
})
