import {getDefaultStore} from 'jotai'
import {afterEach, beforeAll, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {appOrmEvents} from '@/core/database/appOrmEvents'
import {writeToCache} from '@/core/database/dataSource'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {saveRows} from '@/core/database/entities/rows'
import {makeRow} from '@/core/database/sync/makeRow'
import {sendOf, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {sleep} from '@/core/foundation/sleep'
import {appJsonStore} from '@/core/foundation/storage/atomByMMKV'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {unixNow} from '@/core/foundation/unixNow'
import {tokenDictAtom} from '../historyAtoms'
import {syncSingleAddress} from './syncAddresses'

const ADDRESS = '0xa'
const store = getDefaultStore()
const names = () => store.get(tokenDictAtom)

let remote: TxHistoryItem[] = []
let price = 1

function happen(id: string, token_id: string) {
  const sends = [{token_id, amount: 1, to_addr: ''}]
  const item = sendOf(id, ADDRESS, {time_at: unixNow(), sends})
  remote = [item, ...remote]
  return item
}

async function sync() {
  const done = syncSingleAddress(ADDRESS)
  await vi.advanceTimersByTimeAsync(10_000)
  await done
}

beforeAll(startTestCache)
beforeEach(() => {
  vi.useFakeTimers()
  const dictionary = () => Object.fromEntries(['new', 'unnamed'].map(id => [`eth_token:${id}`, tokenOf(id, {price})]))
  const page = () => ({history_list: remote, project_dict: {}, cate_dict: {}})
  const byId = () => Object.fromEntries(Object.values(dictionary()).map(token => [token.id, token]))
  vi.spyOn(openapi, 'getBuyHistory').mockResolvedValue({histories: [], pagination: {total: 0}})
  vi.spyOn(openapi, 'getAllTxHistory').mockImplementation(async () => ({...page(), token_uuid_dict: dictionary()}))
  vi.spyOn(openapi, 'listTxHisotry').mockImplementation(async () => ({...page(), token_dict: byId()}))
})
afterEach(() => void vi.useRealTimers())

it('takes over an older dictionary, loses what no row names, and changes only with a new transaction', async () => {
  const older = ['used', 'gone'].map(id => [`eth_token:${id}`, tokenOf(id)])
  appJsonStore.setItem('@HistoryTokenDict', Object.fromEntries(older))
  const cached = makeRow(HistoryItemEntity, ADDRESS, happen('0x1', 'used'))
  await writeToCache(source => saveRows(source, HistoryItemEntity, [cached]))
  expect(Object.keys(names())).toEqual(['eth_token:used', 'eth_token:gone'])
  expect(appJsonStore.getItem<object | null>('@HistoryTokenDict', null)).toBeNull()

  vi.advanceTimersByTime(1000)
  happen('0x2', 'new')
  await sync()
  expect(Object.keys(names()).sort()).toEqual(['eth_token:new', 'eth_token:used'])

  price = 2
  const before = names()
  await sync()
  expect(names()).toBe(before)

  vi.advanceTimersByTime(1000)
  happen('0x3', 'new')
  await sync()
  expect(names()['eth_token:new']?.price).toBe(2)
})

it('names a token on each of two chains that know it by one address', async () => {
  // Later than the last sync of the test above.
  vi.advanceTimersByTime(60_000)
  const tokens = ['op', 'base'].map(chain => tokenOf('0x42', {chain}))
  const history_list = tokens.map(({chain}) => ({...happen(`0x${chain}`, '0x42'), chain}))
  const keyed = (keyOf: (token: TokenItem) => string) => Object.fromEntries(tokens.map(token => [keyOf(token), token]))
  const page = {history_list, project_dict: {}, cate_dict: {}}
  const byChain = keyed(({id, chain}) => `${chain}_token:${id}`)
  vi.mocked(openapi.listTxHisotry).mockResolvedValue({...page, token_dict: keyed(({id}) => id)})
  const slowly = () => sleep(30_000).then(() => ({...page, token_uuid_dict: byChain}))
  vi.mocked(openapi.getAllTxHistory).mockRejectedValueOnce(new Error('offline')).mockImplementation(slowly)
  await sync()
  // The transactions do not wait for their names.
  const cached = (await HistoryItemEntity.getAllHistoryItem(ADDRESS)).map(({txHash}) => txHash)
  expect(cached).toEqual(expect.arrayContaining(['0xop', '0xbase']))

  await sync()
  const listed = vi.fn(() => names())
  appOrmEvents.on('onRemoteDataUpserted', listed)
  onTestFinished(() => void appOrmEvents.off('onRemoteDataUpserted', listed))
  await vi.advanceTimersByTimeAsync(30_000)
  expect(listed).toHaveLastReturnedWith(expect.objectContaining(byChain))
})

it('asks for no name that only a transaction lacks which is too old to be kept', async () => {
  // The next one reads small pages.
  await sync()
  const old = {...happen('0xold', '0x43'), chain: 'base', time_at: unixNow() - 91 * 24 * 3600}
  const page = {history_list: [old], project_dict: {}, cate_dict: {}}
  vi.mocked(openapi.listTxHisotry).mockResolvedValue({...page, token_dict: {'0x43': tokenOf('0x43', {chain: 'op'})}})
  vi.mocked(openapi.getAllTxHistory).mockClear()
  await sync()
  expect(openapi.getAllTxHistory).not.toHaveBeenCalled()
})
