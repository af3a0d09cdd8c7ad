/*
 * Runs AddressBalances, the curve cache and the clean-up of a removed address against a test
 * database, with a mocked API and a clock that starts at START. Each test gets new preferences and
 * a new AddressBalances, while saved balances and curves belong to modules and outlast a test. By
 * default the API answers 100 for the tokens and 5 and 7 for two app chains, so an undisturbed
 * total is 112.
 */
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {PreferenceService} from '@/core/preferences/PreferenceService'
import {prepareAppDataSource} from '../dataSource'
import {deleteDBResourceForAddress} from '../deleteDBResourceForAddress'
import {TokenItemEntity} from '../entities/TokenItemEntity'
import {fillTokens, startTestCache} from '../testCache'
import {AddressBalances} from './AddressBalances'
import {balancesAtom, deleteBalance, getBalance} from './balanceCache'
import {getCexId, setCexId} from './cexId'
import {deleteLongTimeCurveCache, getCurveCache, setCurveCache} from './curveCache'

/**
 * The mixed case matters: tests look this address up as 0xalice and 0xALICE too, which works only
 * while keys are put in lower case.
 */
const ALICE = '0xAlice'
const STRANGER = '0xstranger'
const START = 1_700_000_000_000

const openapi = {getTotalBalanceV2: vi.fn(), getAppChainList: vi.fn()}
let preferenceService: PreferenceService
let balances: AddressBalances

beforeEach(async () => {
  await startTestCache()
  vi.useFakeTimers({now: START, toFake: ['Date', 'setTimeout', 'clearTimeout']})
  // Wipes the answers set by the previous test as well as its calls, so the default answers must
  // come after it.
  vi.resetAllMocks()
  openapi.getTotalBalanceV2.mockResolvedValue({total_usd_value: 100, chain_list: [{id: 'eth', usd_value: 100}]})
  openapi.getAppChainList.mockResolvedValue({apps: [app('Chess', 5), app('farm', 7)]})
  preferenceService = new PreferenceService({
    storageAdapter: newStorage(),
    keyringService: {getAllVisibleAccountsArray: async () => []},
    sessionService: {broadcastEvent: () => {}},
  })
  // The saved total would otherwise pass from one test to the next and, being fresh, keep the API
  // from being asked.
  deleteBalance(ALICE)
  // One keyring with keys is enough to make an address core, so 0xalice is core although it is
  // also watched. An address not listed here has no holders and counts as a stranger.
  const holders: Record<string, {type: string}[]> = {
    '0xalice': [{type: 'Watch Address'}, {type: 'HD Key Tree'}],
    '0xsafe': [{type: 'Gnosis'}],
  }
  balances = new AddressBalances({
    openapi,
    preferenceService,
    keyringService: {getKeyringsOf: async address => holders[address.toLowerCase()] ?? []},
  })
})

afterEach(async () => {
  vi.useRealTimers()
  await (await prepareAppDataSource()).destroy()
})

/**
 * Only the id and net_usd_value affect a total; the other fields just satisfy the type.
 */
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
    // The excluded id "chess" also matches the app "Chess", so its 5 is left out: 100 + 7 = 107.
    // evm_usd_value stays at the 100 without app chains.
    const total = {total_usd_value: 107, evm_usd_value: 100, chain_list: [{id: 'eth', usd_value: 100}]}
    expect(await balances.getAddressBalance(ALICE)).toMatchObject(total)
    expect(openapi.getTotalBalanceV2).toHaveBeenCalledExactlyOnceWith({
      address: ALICE,
      isCore: true,
      included_token_uuids: ['eth:spam'],
      excluded_token_uuids: ['eth:dust'],
      excluded_protocol_ids: ['chess'],
      excluded_chain_ids: [],
    })
    // At exactly 180,000 ms the total is still fresh; the one millisecond added below makes it
    // expire.
    await vi.advanceTimersByTimeAsync(180_000)
    expect(await balances.getAddressBalance('0xalice')).toMatchObject(total)
    expect(openapi.getTotalBalanceV2).toHaveBeenCalledOnce()
    await vi.advanceTimersByTimeAsync(1)

    openapi.getTotalBalanceV2.mockRejectedValue(new Error('offline'))
    await expect(balances.getAddressBalance(ALICE)).rejects.toThrow('offline')
    // The failed request rejects for its caller, yet leaves the saved total in place.
    expect(getBalance('0xALICE')).toMatchObject(total)
  })

  it('keeps the last value of the app chains when they do not answer, and is then not taken for fresh', async () => {
    await balances.getAddressBalance(ALICE)
    openapi.getTotalBalanceV2.mockResolvedValue({total_usd_value: 200, chain_list: []})
    openapi.getAppChainList.mockRejectedValue(new Error('offline'))
    // The app chains' last value is the saved total less its EVM part, 112 - 100 = 12, which is
    // added to the new 200.
    expect(await balances.getAddressBalance(ALICE, {force: true})).toMatchObject({total_usd_value: 212})
    await balances.getAddressBalance(ALICE)
    // The second total was saved without an updateTime, so the third call asks again even without
    // force.
    expect(openapi.getTotalBalanceV2).toHaveBeenCalledTimes(3)
  })

  it('counts as not renewed while it lacks the app chains', async () => {
    const hasFailed = () => getDefaultStore().get(balancesAtom)['0xalice']?.hasFailed
    openapi.getAppChainList.mockRejectedValueOnce(new Error('offline'))
    await balances.renew([ALICE])
    // No earlier total exists to take app chains from, so they count as 0. The request is both the
    // last taken and the last failed, which sets hasFailed.
    expect([getBalance(ALICE)?.total_usd_value, hasFailed()]).toEqual([100, true])
    await balances.renew([ALICE])
    // The second request is taken and has not failed, so its number exceeds that of the last
    // failure and the mark goes.
    expect([getBalance(ALICE)?.total_usd_value, hasFailed()]).toEqual([112, false])
  })

  it('is that of the latest request, and gone with its address, whatever ends after it', async () => {
    let answerFirst = (_total: object) => {}
    // Starts a request whose answer waits until the test calls answerFirst.
    const late = () => {
      openapi.getTotalBalanceV2.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve)))
      return balances.getAddressBalance(ALICE, {force: true})
    }
    const first = late()
    // The API is called only after keyrings and preferences were read. Without this wait the next
    // request could take the held answer.
    await vi.waitFor(() => expect(openapi.getTotalBalanceV2).toHaveBeenCalledOnce())
    await balances.getAddressBalance(ALICE, {force: true})
    answerFirst({total_usd_value: 1, chain_list: []})
    // The late answer would make 1 + 12 = 13, but request 1 ended after request 2 was taken. It is
    // dropped, and its caller gets the saved 112.
    expect(await first).toMatchObject({total_usd_value: 112})
    expect(getBalance(ALICE)).toMatchObject({total_usd_value: 112})

    const second = late()
    await vi.waitFor(() => expect(openapi.getTotalBalanceV2).toHaveBeenCalledTimes(3))
    // Forgetting takes a newer number than the running request, so the answer that follows is not
    // saved.
    balances.forget(ALICE)
    answerFirst({total_usd_value: 1, chain_list: []})
    await second
    expect(getBalance(ALICE)).toBeNull()
  })

  it('counts all tokens of a watched or strange address, and is saved only for those of the wallet', async () => {
    // The stranger comes twice but is asked for once, since the second call gets the remembered
    // answer.
    for (const address of ['0xsafe', STRANGER, STRANGER]) await balances.getAddressBalance(address)
    expect(openapi.getTotalBalanceV2.mock.calls.map(([{address, isCore}]) => [address, isCore])).toEqual([
      ['0xsafe', false],
      [STRANGER, false],
    ])
    expect([getBalance('0xsafe')?.total_usd_value, getBalance(STRANGER)]).toEqual([112, null])
  })
})

it('curves expire after ten minutes and are thrown away after four hours', () => {
  setCurveCache(ALICE, {data: [{timestamp: 1, usd_value: 2}], updateTime: START})
  // One millisecond older than the other curve, so that each limit below is tested on both sides:
  // an age equal to the limit still passes.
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
  // An empty id is ignored and does not erase the exchange saved before.
  setCexId(ALICE, '')
  expect(getCexId('0xalice')).toBe('exchange')
  setCurveCache(ALICE, {data: [], updateTime: START})
  await deleteDBResourceForAddress('0xALICE')
  // The one token row left is that of 0xbob.
  expect([getCexId(ALICE), getCurveCache(ALICE), await TokenItemEntity.count()]).toEqual([undefined, null, 1])
})
