/*
 * Checks which screens a link opens, by running getStateFromPath of the real linking config and
 * walking down the nested state it returns. The config, the returnAfterUnlock mock and the
 * closeBrowserTab spy are shared by the cases. The last case boots the keyring and locks it,
 * because isLocked is false for a keyring that is not booted.
 */
import {findFocusedRoute} from '@react-navigation/native'
import {getDefaultStore} from 'jotai'
import {beforeEach, expect, it, vi} from 'vitest'
import {AccountSwitcherInfos, sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import {keyringService} from '@/core/container'
import * as links from '@/platform/links'
import {getLinkingConfig} from './linking'

// The package for screens needs a phone or a browser; the paths are read by its core.
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))

const returnAfterUnlock = vi.fn()
const {config, getStateFromPath} = getLinkingConfig(returnAfterUnlock)
const closeBrowserTab = vi.spyOn(links, 'closeBrowserTab')

/** Names of the routes in front, from the root down. */
function open(path: string): string[] {
  const names: string[] = []
  for (let state = getStateFromPath?.(path, config); state; ) {
    // The last route is the one in front. Below StackTransaction the state also holds
    // StackGetStarted, the initial route, which this walk leaves out.
    const route = state.routes.at(-1)
    if (!route) break
    names.push(route.name)
    state = route.state
  }
  return names
}

// The cases count the calls of this spy, so those of an earlier case must not remain.
beforeEach(() => void closeBrowserTab.mockClear())

// The path is put in lower case before it is matched, so MULTIBUY finds its screen. The pattern
// that closes the browser tab looks at the beginning only: buyx closes it too, yet ends at
// NotFound.
it.each([
  {path: 'buy', routes: ['StackMain', 'StackTransaction', 'Buy'], closes: 1},
  {path: 'mobile-redirect/Buy?Id=A', routes: ['StackMain', 'StackTransaction', 'Buy'], closes: 1},
  {path: 'MULTIBUY', routes: ['StackMain', 'StackTransaction', 'MultiBuy'], closes: 1},
  {path: 'buyx', routes: ['StackMain', 'NotFound'], closes: 1},
  {path: 'settings', routes: ['StackMain', 'NotFound'], closes: 0},
])('leads $path to $routes', ({path, routes, closes}) => {
  expect(open(path)).toEqual(routes)
  expect(closeBrowserTab).toHaveBeenCalledTimes(closes)
})

it.each(['mobile-redirect/Buy', '%62uy?account=0xb'])('%s leads to the account that the purchase was for', path => {
  const currentAccount = {address: '0xa', type: 'Watch Address', brandName: 'Watch Address'}
  const MakeTransactionAbout = {...AccountSwitcherInfos.MakeTransactionAbout, currentAccount}
  getDefaultStore().set(sceneAccountInfoAtom, {...AccountSwitcherInfos, MakeTransactionAbout})
  const state = getStateFromPath?.(path, config)
  // The params hold the account 0xa of the MakeTransactionAbout scene; the 0xb in the second link
  // must not get through.
  expect(state && findFocusedRoute(state)).toMatchObject({name: 'Buy', params: {account: currentAccount}})
})

it('opens nothing over the unlock screen of a locked wallet, and keeps the way back from a purchase', async () => {
  await keyringService.boot('a password')
  await keyringService.setLocked()
  // Under a lock both links give undefined, so no names are gathered. The first leads to NotFound
  // and is dropped, while MultiBuy is handed to returnAfterUnlock.
  expect([...open('settings'), ...open('mobile-redirect/MultiBuy')]).toEqual([])
  expect(returnAfterUnlock.mock.calls).toEqual([['MultiBuy']])
  await keyringService.submitPassword('a password')
  expect(open('buy')).toContain('Buy')
})
