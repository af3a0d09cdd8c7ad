/*
 * Checks how the person's tag, the cached row and the remote API combine into the exchange of an
 * address. Both remote calls are spied on, so the tests can count requests as well as compare
 * answers. Cache writes are delayed, so a test has to move the fake clock by `WRITE_TIME` before
 * it can expect a row to be there.
 */
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {setCexId} from '@/core/database/balance/cexId'
import {CEX_EXPIRED_TIME} from '@/core/database/expiry'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {
  getAddrDescWithCexLocalCacheSync,
  getCexWithLocalCache,
  getInitDescWithCexLocalCache,
  globalSupportCexList,
  loadCexInfo,
  removeExchangeTag,
} from './exchanges'

const NEAR = {id: 'near', name: 'Near', logo_url: 'near.png'}
const FAR = {id: 'far', name: 'Far', logo_url: 'far.png', is_deposit: false}
const WRITE_TIME = 1500

const addrDesc = vi.spyOn(openapi, 'addrDesc')
const listExchanges = vi.spyOn(openapi, 'getCexSupportList')
let address = '0xA'

beforeAll(async () => {
  await startTestCache()
  vi.useFakeTimers({toFake: ['Date', 'setTimeout', 'clearTimeout']})
})
beforeEach(() => {
  // The address grows by a letter for each test, so no tag or cached row of an earlier one is met.
  address += 'A'
  // The list is module state that is fetched only while empty. Left filled, it would keep the next
  // test from seeing a fetch.
  globalSupportCexList.length = 0
  addrDesc.mockReset().mockResolvedValue({desc: {usd_value: 0, born_at: 0, cex: FAR}})
  listExchanges.mockReset().mockResolvedValue([NEAR])
})

it('asks about an address once a day', async () => {
  // `cacheOnly` reads the cache even though nothing was ever stored, and must not count as the
  // day's one request.
  expect(await getCexWithLocalCache(address, false, true)).toMatchObject({id: '', is_deposit: false})
  await getCexWithLocalCache(address)
  await vi.advanceTimersByTimeAsync(WRITE_TIME)
  expect(await getCexWithLocalCache(address)).toEqual(FAR)
  expect(addrDesc).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(CEX_EXPIRED_TIME)
  await getCexWithLocalCache(address)
  expect(addrDesc).toHaveBeenCalledTimes(2)
})

it('fetches the exchanges for a tagged address only, and lets the tag win over the remote API', async () => {
  expect(await loadCexInfo(address)).toBeUndefined()
  expect(listExchanges).not.toHaveBeenCalled()
  setCexId(address, 'near')
  expect(await loadCexInfo(address)).toEqual({id: 'near', name: 'Near', logo: 'near.png'})
  // `is_deposit` comes from the tag alone: neither the list nor the remote answer, which names
  // `FAR`, says so.
  const deposit = {...NEAR, is_deposit: true}
  expect(await getCexWithLocalCache(address)).toEqual(deposit)
  expect(getInitDescWithCexLocalCache(address)?.cex).toEqual(deposit)
})

it('takes a tagged address for a deposit address also when the exchanges cannot be fetched', async () => {
  setCexId(address, 'near')
  listExchanges.mockRejectedValue(new Error('offline'))
  expect(await loadCexInfo(address)).toMatchObject({id: 'near'})
  expect(await getCexWithLocalCache(address)).toMatchObject({id: 'near', is_deposit: true})
})

// After 0 ms the tagged row still waits to be written and has to be aborted; after 1500 ms it is
// stored and has to be deleted.
it.each([0, WRITE_TIME])('forgets a tag that is removed %i ms after the address was described', async wait => {
  setCexId(address, 'near')
  await getAddrDescWithCexLocalCacheSync(address)
  await vi.advanceTimersByTimeAsync(wait)
  await removeExchangeTag(address)
  // Gives a write that escaped the abort the time to land, so that it would show up below as
  // `near`.
  await vi.advanceTimersByTimeAsync(WRITE_TIME)
  expect(await getCexWithLocalCache(address)).toEqual(FAR)
})
