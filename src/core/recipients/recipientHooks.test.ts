// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {addWatchAddress} from '@/core/accounts/apisAddress'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {sampleNFT} from '@/core/actions/samples/sampleAssets'
import {contactService, keyringService, whitelistService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {getCexId, setCexId} from '@/core/database/balance/cexId'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {useSendRoutes} from './useSendRoutes'
import {useWhiteListAddress} from './useWhiteListAddress'
import {useWhitelist} from './useWhitelist'

/**
 * Lower case, because the expected lists and the alias map below are compared by exact spelling.
 */
const [OWN = '', WATCHED = ''] = PHRASE_ADDRESSES.map(address => address.toLowerCase())
const FRIEND = `0x${'f'.repeat(40)}`

const push = vi.fn()
const openSheet = vi.spyOn(apisAppWin2024, 'createGlobalBottomSheetModal')
const lastSheet = () => openSheet.mock.lastCall?.[0]

beforeAll(async () => {
  await startTestCache()
  await keyringService.boot('password')
  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY]))
  // `OWN` is thus watched as well as held by its key. The list must still show it once, as a key
  // pair, and a send to it must count as one to an own address.
  await addWatchAddress(OWN)
  await addWatchAddress(WATCHED)
  changeBalances([{address: OWN, balance: {total_usd_value: 3, chain_list: []}}])
  const unused = vi.fn()
  // One mock stands in for the routes that no test looks at; only `push` is checked.
  const others = {currentRouteName: unused, navigate: unused, replace: unused, replaceToFirst: unused}
  connectNavigator({isReady: () => true, push, ...others})
  // Only `performance` is faked: `waitFor` needs the real timers, while the one-second step before
  // each test moves this clock alone.
  vi.useFakeTimers({toFake: ['performance']})
})
beforeEach(() => {
  vi.clearAllMocks()
  // Sheets that follow each other closely count as a double tap.
  vi.advanceTimersByTime(1000)
})

/**
 * The whitelist lives in a service that outlasts a test, so it is set on each render, by default
 * to nothing. The hook's result is handed out only once the accounts are loaded, since before that
 * an own address could not be told from a stranger's.
 */
async function render<Result>(useHook: () => Result, whitelist: string[] = []) {
  whitelistService.setWhitelist(whitelist)
  const {result} = renderQuery(() => ({status: useAccounts().status, ...useHook()}), {})
  await waitFor(() => expect(result.current.status).toBe('success'))
  return result
}

it('trusts an address only after the password', async () => {
  const hook = await render(useWhitelist)
  act(() => hook.current.addWhitelist(FRIEND))
  expect(whitelistService.getWhitelist()).toEqual([])
  const sheet = lastSheet()
  if (sheet?.name !== 'AUTHENTICATION') throw new Error('nobody was asked')
  // Plays the part of the sheet after a correct password; only this callback may put the address
  // on the list.
  act(() => sheet.onFinished?.({authType: 'password', hasSetupCustomPassword: true, getValidatedPassword: () => ''}))
  // The capitals show that the look-up ignores case.
  expect(hook.current.isAddrOnWhitelist(FRIEND.replaceAll('f', 'F'))).toBe(true)
})

it('forgets the tag of a removed address, and its name unless the wallet holds it', async () => {
  const hook = await render(useWhitelist, [FRIEND, WATCHED])
  // Both lose tag and trust, but `WATCHED` is still an account of the wallet and keeps its alias,
  // while `FRIEND` was known through the whitelist only.
  for (const address of [FRIEND, WATCHED]) {
    contactService.setAlias({address, alias: 'Named'})
    setCexId(address, 'near')
    await act(() => hook.current.removeWhitelist(address))
    expect(getCexId(address)).toBeUndefined()
  }
  expect(hook.current.whitelist).toEqual([])
  expect([FRIEND, WATCHED].map(address => contactService.getAliasByMap()[address]?.alias)).toEqual([undefined, 'Named'])
})

it('lists an address once, and does not move a stranger whose balance comes in', async () => {
  // 900 is far more than the 3 of `OWN`, so sorting again by balance would put `FRIEND` first.
  vi.spyOn(openapi, 'getTotalBalanceV2').mockResolvedValue({total_usd_value: 900, chain_list: []})
  const hook = await render(useWhiteListAddress, [FRIEND, OWN])
  await waitFor(() =>
    expect(hook.current.list).toMatchObject([
      {address: OWN, brandName: 'Simple Key Pair', balance: 3},
      {address: FRIEND, brandName: 'Watch Address', balance: 900},
    ]),
  )
})

it('gives a stranger no balance, and not zero, until one was read', async () => {
  const hook = await render(() => useWhiteListAddress(true), [FRIEND])
  // A zero would fail here: it would claim that the address is empty when nothing is known of it
  // yet.
  await waitFor(() => expect(hook.current.list).toMatchObject([{address: FRIEND, balance: undefined}]))
})

// `OWN` is not on the whitelist given here and passes because the wallet holds its key; `FRIEND`
// passes by the whitelist.
it.each([OWN, FRIEND])('opens the form at once for the trusted %s', async toAddress => {
  const hook = await render(useSendRoutes, [FRIEND])
  act(() => hook.current.navigateToSendPolyScreen(false, {toAddress}))
  expect(push).toHaveBeenCalledWith('StackTransaction', {screen: 'MultiSend', params: {toAddress}})
})

// With an empty whitelist neither address is trusted: `WATCHED` is in the wallet, but without a
// key.
it.each([WATCHED, FRIEND])('has %s confirmed, and takes nothing from another send', async toAddress => {
  const hook = await render(useSendRoutes)
  act(() => hook.current.navigateToSendPolyScreen(true, {toAddress, tokenId: 'eth'}))
  expect(push).not.toHaveBeenCalled()
  // A second send starts while the first still waits for its answer. It has no recipient, so it
  // opens no sheet of its own, and the last sheet is still that of the first send.
  act(() => hook.current.navigateToSendPolyScreen(false, {nftItem: sampleNFT(1)}))
  const sheet = lastSheet()
  if (sheet?.name !== 'CONFIRM_ADDRESS') throw new Error('nobody was asked')
  sheet.onConfirm(sheet.account)
  // No `nftItem` may turn up here, as it belongs to the second send. The brand name is that of the
  // account the sheet passes back.
  const params = {toAddress, tokenId: 'eth', addressBrandName: 'Watch Address'}
  expect(push).toHaveBeenLastCalledWith('StackTransaction', {screen: 'Send', params})
})

it('keeps what is sent while the recipient is chosen', async () => {
  const hook = await render(useSendRoutes)
  const nftItem = sampleNFT(1)
  act(() => hook.current.navigateToSendPolyScreen(false, {nftItem}))
  // Only the recipient is passed, so the NFT in the second route must have been kept since the
  // call before.
  hook.current.navigateToSendScreen({toAddress: FRIEND})
  expect(push.mock.calls.map(([, route]) => route)).toEqual([
    {screen: 'SendTo'},
    {screen: 'SendNFT', params: {nftItem, toAddress: FRIEND}},
  ])
})
