import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {PreferenceService} from '@/core/services/preferences/PreferenceService'
import {prepareAppDataSource} from '../dataSource'
import {deleteDBResourceForAddress} from '../deleteDBResourceForAddress'
import {BalanceEntity} from '../entities/BalanceEntity'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {fillTokens, startTestCache} from '../testCache'
import {AddressBalances} from './AddressBalances'
import {getCexId, setCexId} from './cexId'
import {deleteLongTimeCurveCache, getCurveCache, setCurveCache} from './curveCache'

const ALICE = '0xAlice'
const START = 1_700_000_000_000

const openapi = {getTotalBalanceV2: vi.fn(), getAppChainList: vi.fn()}
const testOpenapi = {getTotalBalanceV2: vi.fn()}
let preferenceService: PreferenceService
let balances: AddressBalances

beforeEach(async () => {
  await startTestCache()
  vi.useFakeTimers({now: START, toFake: ['Date', 'setTimeout', 'clearTimeout']})
  vi.resetAllMocks()
  openapi.getTotalBalanceV2.mockResolvedValue({total_usd_value: 100, chain_list: [{id: 'eth', usd_value: 100}]})
  openapi.getAppChainList.mockResolvedValue({apps: [app('Chess', 5), app('farm', 7)]})
  testOpenapi.getTotalBalanceV2.mockResolvedValue({total_usd_value: 1, chain_list: []})
  preferenceService = new PreferenceService({
    storageAdapter: newStorage(),
    keyringService: {getAllVisibleAccountsArray: async () => []},
    sessionService: {broadcastEvent: () => {}},
  })
  const aliceIsIn = [{type: 'Watch Address'}, {type: 'HD Key Tree'}]
  balances = new AddressBalances({
    openapi,
    testOpenapi,
    preferenceService,
    keyringService: {getKeyringsOf: async address => (address === '0xsafe' ? [{type: 'Gnosis'}] : aliceIsIn)},
  })
})

afterEach(async () => {
  vi.useRealTimers()
  await (await prepareAppDataSource()).destroy()
})

function app(id: string, net_usd_value: number): ComplexProtocol {
  const position = {name: '', pool: {id: ''}, update_at: 0, stats: {net_usd_value}}
  return {id, chain: '', name: '', site_url: '', logo_url: '', portfolio_item_list: [position]}
}

describe('a total balance', () => {
  it('is fetched with what the person counts, kept for three minutes, and known without a connection', async () => {
    preferenceService.setPreference({
      includeDefiAndTokens: [{chainid: 'eth', id: 'spam', type: 'token'}],
      excludeDefiAndTokens: [
        {chainid: 'eth', id: 'dust', type: 'token'},
        {chainid: 'eth', id: 'chess', type: 'defi'},
      ],
    })
    const total = {total_usd_value: 107, evm_usd_value: 100, chain_list: [{id: 'eth', usd_value: 100}]}
    expect(await balances.getAddressBalance(ALICE)).toEqual(total)
    expect(openapi.getTotalBalanceV2).toHaveBeenCalledExactlyOnceWith({
      address: ALICE,
      isCore: true,
      included_token_uuids: ['eth:spam'],
      excluded_token_uuids: ['eth:dust'],
      excluded_protocol_ids: ['chess'],
      excluded_chain_ids: [],
    })
    await vi.advanceTimersByTimeAsync(180_000)
    expect(await balances.getAddressBalance('0xalice')).toEqual(total)
    expect(openapi.getTotalBalanceV2).toHaveBeenCalledOnce()
    await vi.advanceTimersByTimeAsync(1)

    openapi.getTotalBalanceV2.mockRejectedValue(new Error('offline'))
    await expect(balances.getAddressBalance(ALICE)).rejects.toThrow('offline')
    expect(await balances.getAddressCacheBalance('0xALICE')).toEqual(total)
  })

  it('keeps the last value of the app chains when they do not answer, and is then not taken for fresh', async () => {
    await balances.getAddressBalance(ALICE)
    await vi.advanceTimersByTimeAsync(1000)
    openapi.getTotalBalanceV2.mockResolvedValue({total_usd_value: 200, chain_list: []})
    openapi.getAppChainList.mockRejectedValue(new Error('offline'))
    expect(await balances.getAddressBalance(ALICE, {force: true})).toMatchObject({total_usd_value: 212})
    await vi.advanceTimersByTimeAsync(1000)
    expect(await balances.getAddressBalance(ALICE)).toMatchObject({total_usd_value: 212})
    expect(await BalanceEntity.queryBalance(ALICE, true)).toMatchObject({total_usd_value: 112})
  })

  it('is that of the latest request, also when an earlier one ends after it', async () => {
    let answerFirst = (_total: object) => {}
    openapi.getTotalBalanceV2.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve)))
    const first = balances.getAddressBalance(ALICE, {force: true})
    await vi.waitFor(() => expect(openapi.getTotalBalanceV2).toHaveBeenCalledOnce())
    await balances.getAddressBalance(ALICE, {force: true})
    answerFirst({total_usd_value: 1, chain_list: []})
    expect(await first).toMatchObject({total_usd_value: 112})
    expect(await balances.getAddressCacheBalance(ALICE)).toMatchObject({total_usd_value: 112})
  })

  it('has no app chains for lists of addresses, and is not taken for the whole', async () => {
    const request = {address: '0xsafe', isCore: false, ...(await balances.getTokenSettings())}
    expect(await balances.batchBalanceWithLocalCache(request)).toMatchObject({total_usd_value: 100})
    await vi.advanceTimersByTimeAsync(1000)
    expect(await balances.batchBalanceWithLocalCache(request, false, true)).toEqual({
      total_usd_value: 0,
      chain_list: [],
    })
    expect([openapi.getTotalBalanceV2.mock.calls.length, openapi.getAppChainList.mock.calls.length]).toEqual([1, 0])
    expect(await balances.getAddressBalance('0xsafe')).toMatchObject({total_usd_value: 112, evm_usd_value: 100})
  })

  it('of testnets is remembered for five seconds', async () => {
    const read = () => balances.getAddressBalance(ALICE, {isTestnet: true})
    await read()
    vi.setSystemTime(START + 4999)
    await read()
    expect(testOpenapi.getTotalBalanceV2).toHaveBeenCalledOnce()
    vi.setSystemTime(START + 5000)
    await read()
    expect(testOpenapi.getTotalBalanceV2).toHaveBeenCalledTimes(2)
    expect(await balances.getAddressCacheBalance(ALICE, true)).toMatchObject({total_usd_value: 1})
  })
})

it('curves expire after ten minutes and are thrown away after four hours', () => {
  setCurveCache(ALICE, {data: [{timestamp: 1, usd_value: 2}], updateTime: START})
  setCurveCache('0xold', {data: [], updateTime: START - 1})
  vi.setSystemTime(START + 600_000)
  expect(getCurveCache('0xalice')).toEqual({data: [{timestamp: 1, usd_value: 2}], updateTime: START, isExpired: false})
  expect(getCurveCache('0xold')?.isExpired).toBe(true)
  vi.setSystemTime(START + 14_400_000)
  deleteLongTimeCurveCache()
  expect([getCurveCache('0xold'), getCurveCache(ALICE)?.updateTime]).toEqual([null, START])
})

it('a removed address leaves nothing that was fetched', async () => {
  await fillTokens(ALICE, ['eth'])
  await fillTokens('0xbob', ['eth'])
  setCexId(ALICE, 'exchange')
  setCexId(ALICE, '')
  expect(getCexId('0xalice')).toBe('exchange')
  setCurveCache(ALICE, {data: [], updateTime: START})
  await deleteDBResourceForAddress('0xALICE')
  expect([getCexId(ALICE), getCurveCache(ALICE), await TokenItemEntity.count()]).toEqual([undefined, null, 1])
})
