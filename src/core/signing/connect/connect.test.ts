/*
 * Checks what decides a connection: which finding holds Connect back, and which account and chain
 * are proposed for a site. The first table calls a pure function. The look-ups run against an
 * opened wallet, with the recommended chains stubbed.
 */
import {afterEach, beforeAll, describe, expect, it, vi} from 'vitest'
import {dappService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {alice, bob, openWallet, SITE} from '@/core/provider/testRequests'
import type {SecurityLevel} from '@/core/securityEngine/SecurityRule'
import {lookUpSite, standingOf} from './lookUpSite'
import {whatHoldsConnect} from './whatHoldsConnect'

// The order of the levels matters here: a ban is tested before a safe finding, and a danger or
// warning after it. A rule that is off drops out first, so a disabled safe finding outweighs
// nothing.
it.each<{found: SecurityLevel[]; ignored?: string[]; off?: string[]; holds: string | null}>([
  {found: ['warning', 'danger'], holds: 'danger'},
  {found: ['warning', 'danger'], ignored: ['danger'], holds: 'warning'},
  {found: ['warning', 'danger', 'safe'], ignored: ['safe'], holds: null},
  {found: ['danger', 'safe'], off: ['safe'], holds: 'danger'},
  {found: ['forbidden', 'safe'], holds: 'forbidden'},
  {found: ['forbidden', 'warning'], ignored: ['forbidden'], holds: 'warning'},
  {found: ['forbidden', 'error'], off: ['forbidden'], holds: null},
])('of $found, with $ignored ignored and $off off, $holds holds Connect', ({found, ignored = [], off = [], holds}) => {
  // The id is the level itself, so `ignored` and `off` can name levels.
  const findings = found.map(level => ({id: level, level, enable: !off.includes(level)}))
  expect(whatHoldsConnect(findings, ignored)).toBe(holds)
})

describe('looking a site up', () => {
  const recommend = (...ids: string[]) =>
    vi.spyOn(openapi, 'getRecommendChains').mockResolvedValue(ids.map(id => ({id})))

  beforeAll(async () => {
    await openWallet()
    // With bob as the current account, a proposal of alice shows that the current account is not
    // simply taken over.
    preferenceService.setCurrentAccount(bob)
  })
  afterEach(() => {
    vi.restoreAllMocks()
    // A visit left behind would hand its account and chain to the next case.
    dappService.removeDapp(SITE)
  })

  it('takes the first recommended chain that the wallet knows, though the other look-ups fail', async () => {
    recommend('nowhere', 'bsc', 'eth')
    const site = await lookUpSite(SITE)
    // "nowhere" matches no chain and is passed over, so "bsc" wins although "eth" is known as
    // well.
    expect(site).toMatchObject({chain: 'BSC', account: alice, popularLevel: undefined, collectList: undefined})
    expect(standingOf(site)).toEqual({communityCount: 0, popularLevel: 'low'})
  })

  // "GONE" is no known chain, so the recommended one fills in, while the account of that visit is
  // still used.
  it.each([
    {chainId: 'ETH', chain: 'ETH'},
    {chainId: 'GONE', chain: 'BSC'},
  ])('proposes $chain and the same account after an earlier visit on $chainId', async ({chainId, chain}) => {
    recommend('bsc')
    dappService.addDapp({origin: SITE, chainId, currentAccount: bob, icon: 'logo.png'})
    expect(await lookUpSite(SITE)).toMatchObject({chain, account: bob, logo: 'logo.png'})
  })
})
