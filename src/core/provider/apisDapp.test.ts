/*
 * Connects, describes and disconnects sites through the services of the container, with a mock
 * answering the request for site descriptions. One opened wallet and one session, whose page
 * writes what it is told into `heard`, serve all the tests. Records of sites outlive a test too,
 * so each test begins by forgetting the site they share.
 */
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {dappService, keyringService, preferenceService, sessionService} from '@/core/container'
import {updateDappChain} from '@/core/dapps/dappChain'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import {openapi} from '@/core/foundation/api/openapi'
import {WatchKeyring} from '@/core/keyring/kinds/WatchKeyring'
import {connectDapp, disconnectDapp, removeDapp, syncBasicDappInfo, syncBasicDappsInfo} from './apisDapp'
import {alice, bob, openWallet, SITE} from './testRequests'

const info = (id: string) => ({
  id,
  name: 'Shop',
  logo_url: '',
  description: '',
  user_range: '',
  tags: [],
  chain_ids: [],
})
const getDappsInfo = vi.spyOn(openapi, 'getDappsInfo')
const heard: unknown[] = []

beforeAll(async () => {
  await openWallet()
  // This account gets pinned, yet the first test expects `alice`: pins only order the accounts,
  // and one that can sign is taken before them.
  const watched = new WatchKeyring()
  await watched.deserialize({accounts: [`0x${'1'.repeat(40)}`]})
  await keyringService.addKeyring(watched)
  preferenceService.updatePinAddresses([{address: `0x${'1'.repeat(40)}`, brandName: 'Watch Address'}])
  const page = {port: {postMessage: ({data}: {data: unknown}) => void heard.push(data)}}
  sessionService.getOrCreateSession(page).setProp({origin: SITE, name: '', icon: ''})
})
beforeEach(() => {
  // Removing a connected site tells its page that it has no accounts left, so `heard` is emptied
  // only afterwards.
  removeDapp(SITE)
  heard.length = 0
  getDappsInfo.mockReset().mockResolvedValue([info('shop.example')])
})

it('connects a new site with an account that can sign, and asks who the site is', async () => {
  await connectDapp({origin: SITE, chainId: 'ETH'})
  expect(dappService.getDapp(SITE)).toMatchObject({name: '', isConnected: true, chainId: 'ETH', currentAccount: alice})
  // connectDapp does not wait for the description, so the record exists before its `info` does.
  await vi.waitFor(() => expect(dappService.getDapp(SITE)?.info?.name).toBe('Shop'))
  expect(getDappsInfo).toHaveBeenCalledExactlyOnceWith({ids: ['shop.example']})

  // For a known site the account on record wins over a proposal, and patching the record keeps its
  // `info`.
  setCurrentAccountForDapp(SITE, bob)
  await connectDapp({origin: SITE, chainId: 'BSC'})
  expect(dappService.getDapp(SITE)).toMatchObject({chainId: 'BSC', currentAccount: bob, info: {name: 'Shop'}})
})

it('tells connected pages of every change, and others of none', async () => {
  updateDappChain({origin: SITE, chainId: 'BSC'})
  setCurrentAccountForDapp(SITE, bob)
  expect(heard).toEqual([])
  await connectDapp({origin: SITE, chainId: 'ETH'})
  // Connecting pushed nothing by itself. The three messages come from choosing an account,
  // choosing none, and disconnecting, which tells the page before its permission ends.
  expect(setCurrentAccountForDapp(SITE)).toMatchObject(alice)
  expect(setCurrentAccountForDapp(SITE, null)).toBeNull()
  disconnectDapp(SITE)
  expect(heard).toEqual([[alice.address], [], []].map(params => ({method: 'ferno_accountsChanged', params})))
  expect(dappService.getDapp(SITE)).toMatchObject({isConnected: false, currentAccount: null})
})

it('asks about known sites again after three days', async () => {
  dappService.addDapp({origin: SITE})
  await syncBasicDappsInfo()
  await syncBasicDappsInfo()
  expect(getDappsInfo).toHaveBeenCalledOnce()
  expect(dappService.getDapp(SITE)).toMatchObject({info: {name: 'Shop'}, infoUpdateAt: expect.any(Number)})
  expect(await syncBasicDappInfo([''])).toBeUndefined()
})

it('asks about the sites of years in short requests, and about those that nobody describes once in three days', async () => {
  const sites = Array.from({length: 300}, (_, index) => ({origin: `https://site${index}.example`, isSigned: true}))
  dappService.addDapp(sites)
  getDappsInfo.mockResolvedValue([])
  await syncBasicDappsInfo()
  const asked = getDappsInfo.mock.calls.map(([{ids}]) => ids)
  expect(asked.flat()).toEqual(expect.arrayContaining(['site0.example', 'site299.example']))
  // Fifty ids like site100.example, of 15 characters each, make 799 with their 49 commas.
  expect(Math.max(...asked.map(ids => ids.join().length))).toBeLessThan(2000)
  // The empty answers patched nothing, but the sites were stamped with the time all the same.
  await syncBasicDappsInfo()
  expect(getDappsInfo).toHaveBeenCalledTimes(asked.length)
})
