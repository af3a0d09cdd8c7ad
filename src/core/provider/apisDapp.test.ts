import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {dappService, keyringService, preferenceService, sessionService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {WatchKeyring} from '@/core/keyring/kinds/WatchKeyring'
import {apisDapp} from './apisDapp'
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
  const watched = new WatchKeyring()
  await watched.deserialize({accounts: [`0x${'1'.repeat(40)}`]})
  await keyringService.addKeyring(watched)
  preferenceService.updatePinAddresses([{address: `0x${'1'.repeat(40)}`, brandName: 'Watch Address'}])
  const page = {port: {postMessage: ({data}: {data: unknown}) => void heard.push(data)}}
  sessionService.getOrCreateSession(page).setProp({origin: SITE, name: '', icon: ''})
})
beforeEach(() => {
  apisDapp.removeDapp(SITE)
  heard.length = 0
  getDappsInfo.mockReset().mockResolvedValue([info('shop.example')])
})

it('connects a new site with an account that can sign, and asks who the site is', async () => {
  await apisDapp.connect({origin: SITE, chainId: 'ETH'})
  expect(dappService.getDapp(SITE)).toMatchObject({name: '', isConnected: true, chainId: 'ETH', currentAccount: alice})
  await vi.waitFor(() => expect(dappService.getDapp(SITE)?.info?.name).toBe('Shop'))
  expect(getDappsInfo).toHaveBeenCalledExactlyOnceWith({ids: ['shop.example']})

  apisDapp.setCurrentAccountForDapp(SITE, bob)
  await apisDapp.connect({origin: SITE, chainId: 'BSC'})
  expect(dappService.getDapp(SITE)).toMatchObject({chainId: 'BSC', currentAccount: bob, info: {name: 'Shop'}})
})

it('tells connected pages of every change, and others of none', async () => {
  apisDapp.updateDappChain({origin: SITE, chainId: 'BSC'})
  apisDapp.setCurrentAccountForDapp(SITE, bob)
  expect(heard).toEqual([])
  await apisDapp.connect({origin: SITE, chainId: 'ETH'})
  expect(apisDapp.setCurrentAccountForDapp(SITE)).toMatchObject(alice)
  expect(apisDapp.setCurrentAccountForDapp(SITE, null)).toBeNull()
  apisDapp.disconnect(SITE)
  expect(heard).toEqual([[alice.address], [], []].map(params => ({method: 'ferno_accountsChanged', params})))
  expect(dappService.getDapp(SITE)).toMatchObject({isConnected: false, currentAccount: null})
})

it('asks about known sites again after three days', async () => {
  dappService.addDapp({origin: SITE})
  await apisDapp.syncBasicDappsInfo()
  await apisDapp.syncBasicDappsInfo()
  expect(getDappsInfo).toHaveBeenCalledOnce()
  expect(dappService.getDapp(SITE)).toMatchObject({info: {name: 'Shop'}, infoUpdateAt: expect.any(Number)})
  expect(await apisDapp.syncBasicDappInfo([''])).toBeUndefined()
})
