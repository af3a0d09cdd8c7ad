/*
 * Checks how opened dapps are recorded, limited, put in front and resumed. Each start makes an
 * instance with atoms of its own, while the dapp service and jotai's default store are shared by
 * all of them.
 */
import {atom, getDefaultStore} from 'jotai'
import {beforeEach, expect, it, vi} from 'vitest'
import {dappService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {OpenedDapps} from './OpenedDapps'

const SITE = 'https://shop.test'

function start() {
  const dapps = new OpenedDapps(atom<string | null>(null))
  return {dapps, records: () => getDefaultStore().get(dapps.recordsAtom)}
}

// Opening a dapp also starts a sync of its details; the stub answers with an empty list.
beforeEach(() => void vi.spyOn(openapi, 'getDappsInfo').mockResolvedValue([]))

it('opens a site without encryption beside the record of the encrypted one', () => {
  const connected = {origin: SITE, isConnected: true}
  dappService.addDapp(connected)
  expect(start().dapps.open('http://shop.test/Cart')).toBe('http://shop.test')
  expect(dappService.getDapp(SITE)).toEqual(connected)
  expect(dappService.getDapp('http://shop.test')).not.toHaveProperty('isConnected')
})

it('keeps the newest web page only, and none that has expired', () => {
  const {dapps, records} = start()
  // An openTime of 1 is long past the expiry, so the record is dropped in the same write that adds
  // it.
  dapps.open({origin: 'https://old.test', openTime: 1})
  expect(records()).toEqual([])
  for (const url of ['https://club.test', SITE, 'javascript:alert(1)', 'about:blank']) dapps.open(url)
  expect(records().map(({origin}) => origin)).toEqual([SITE])
  expect(dapps.originInFront).toBe(SITE)
})

it.each([
  {leftAt: `${SITE}/cart`, forceReopen: false, begins: `${SITE}/first`},
  {leftAt: `${SITE}/cart`, forceReopen: true, begins: `${SITE}/second`},
  {leftAt: 'https://other.test/', forceReopen: false, begins: `${SITE}/second`},
])('begins at $begins after it was left at $leftAt (forced: $forceReopen)', ({leftAt, forceReopen, begins}) => {
  const {dapps, records} = start()
  dapps.open(`${SITE}/first`)
  // Only a last address on the dapp's own origin marks the view as one to resume; otherwise the
  // second open begins at its new address.
  dapps.noteLeftView({dappOrigin: SITE, webviewId: records()[0]?.dappTabId ?? '', latestUrl: leftAt})
  dapps.open(`${SITE}/second`, {forceReopen})
  expect(records()).toMatchObject([{$openParams: {initialUrl: begins}}])
})
