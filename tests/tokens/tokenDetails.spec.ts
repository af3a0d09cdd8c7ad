/*
 * Covers two ways in which a token gets added to the wallet: a site asks for it with
 * `wallet_watchAsset`, or the person turns on the switch in the token's sheet. The first group
 * sends requests through a connected site, answers the sheet in the page, and then checks both the
 * reply to the site and what was stored. The second group opens sheets from the gallery and
 * follows what the switch, the send button and the lock do to them.
 */
import type {Page} from '@playwright/test'
import {CUSTOM_CHAIN} from '../../local-network/chain/catalog'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import {pressBackdrop} from '../steps/pressBackdrop'
import {expect, test} from '../walletTest'

const findUnlistedToken = (page: Page) => page.evaluate(async () => (await ferno.token('claim-prize.example')).id)
const addedTokens = (page: Page) => page.evaluate(() => [...ferno.services.preferenceService.getCustomizedToken()])
/**
 * The symbol and decimals are made up, so a test can tell whether the wallet took them from the
 * site or looked them up itself.
 */
const lie = (address: string) => ({type: 'ERC20', options: {address, symbol: 'GOLD', decimals: 2}})

test.describe('a site that asks to add a token', () => {
  test('cannot lie about its symbol, and adds it once on the chain that the person picks', async ({page, wallet}) => {
    const address = await findUnlistedToken(page)
    const dapp = await wallet.openDapp({connected: 'seed'})
    // Not awaited yet: the reply comes only after the sheet has been answered, so waiting here
    // would block the presses below.
    const answer = dapp.request('wallet_watchAsset', lie(address))
    await page.getByRole('radio', {name: 'BNB'}).click()
    await expect(page.getByText('claim-pr... Balance')).toBeVisible()
    await expect(page.getByText('GOLD')).toHaveCount(0)
    await button(page, 'Add').click()
    expect(await answer).not.toHaveProperty('error')
    expect(await addedTokens(page)).toEqual([{address, chain: 'bsc'}])
    await expect(page.getByTestId('sheet')).toHaveCount(0)

    // The same request once more, this time with its parameters in an array instead of a bare
    // object.
    const again = dapp.request('wallet_watchAsset', [lie(address)])
    await page.getByRole('radio', {name: 'BNB'}).click()
    await expect(page.getByTestId('sheet')).toHaveCount(1)
    // `force` skips the wait for the button to be enabled, so the press is made in any case and
    // the tooltip can give the reason.
    await button(page, 'Add').click({force: true})
    await expect(page.getByRole('tooltip')).toHaveText('You have already added this token')
    await page.getByRole('tooltip').click()
    await button(page, 'Cancel').click()
    // 4001 is the standard provider error for a request that the user rejected.
    expect(await again).toMatchObject({error: {code: 4001}})
  })

  test('on a network of the person’s own gets what the contract says', async ({page, wallet, world}) => {
    const {id} = CUSTOM_CHAIN
    const network = {id, name: 'Mine', nativeTokenSymbol: 'MINE', rpcUrl: world.rpcUrls[id] ?? ''}
    await page.evaluate(network => ferno.apiCustomTestnet.addCustomTestnet(network), network)
    const dapp = await wallet.openDapp({connected: 'seed'})
    // The chain id travels as a hexadecimal string: 31337 would be sent as `0x7a69`.
    await dapp.request('wallet_switchEthereumChain', [{chainId: `0x${id.toString(16)}`}])
    const answer = dapp.request('wallet_watchAsset', lie(CONTRACTS.dollar))
    await expect(page.getByText('No transactions')).toBeVisible()
    await button(page, 'Add').click()
    await answer
    const stored = await page.evaluate(() => [...ferno.services.customTestnetService.store.customTokenList])
    // The request claimed GOLD with 2 decimals, but PUSD with 6 is what gets stored.
    expect(stored).toEqual([{chainId: id, id: CONTRACTS.dollar, symbol: 'PUSD', decimals: 6}])
  })

  test('is refused when no chain is picked, it names no address, or the look-up fails', async ({
    page,
    wallet,
    world,
  }) => {
    const dapp = await wallet.openDapp({connected: 'seed'})
    // Starts the request, lets `leave` close the sheet in its own way, and expects the same
    // refusal each time. The sheet must be gone before the next request, or its controls could be
    // mistaken for those of the next one.
    async function expectRefusal(address: string, leave: () => Promise<void>) {
      const answer = dapp.request('wallet_watchAsset', lie(address))
      await leave()
      expect(await answer).toMatchObject({error: {code: 4001}})
      await expect(page.getByTestId('sheet')).toHaveCount(0)
    }
    await expectRefusal(CONTRACTS.dollar, async () => {
      // A trial click waits until the choice could be pressed but does not press it, so the sheet
      // is ready and still no chain is picked.
      await page.getByRole('radio', {name: 'BNB'}).click({trial: true})
      await pressBackdrop(page)
    })
    await expectRefusal('PUSD', () => button(page, 'OK').click())
    // Set only for the last case, because from here on the look-up fails for any address.
    await world.control.answer({path: '/v1/user/token_search', status: 500})
    await expectRefusal(CONTRACTS.dollar, async () => {
      await expect(page.getByRole('alert')).toContainText('could not be looked up')
      await button(page, 'Cancel').click()
    })
  })
})

test.describe('the sheet of a token', () => {
  test.use({walletOptions: {password: 'correct horse'}})
  // Hooks run in the order in which they are declared, and the timers are held only in pages
  // loaded afterwards, so this one has to come first.
  test.beforeEach(({page}) => holdLongTimers(page))
  test.beforeEach(({page, wallet: _}) => page.evaluate(() => ferno.showGallerySection('TokenSheets')))

  test('offers to send an unlisted token once it is added, but none of an unknown chain', async ({page}) => {
    await button(page, 'Of an unknown chain').click()
    await expect(page.getByText('Unknown', {exact: true})).toBeVisible()
    await expect(button(page, 'Send')).toBeDisabled()
    await pressBackdrop(page)

    await button(page, 'Unlisted').click()
    await expect(page.getByRole('switch')).not.toBeChecked()
    // While the switch is off there is no send button at all, unlike the unknown chain above,
    // where it is there but disabled.
    await expect(button(page, 'Send')).toHaveCount(0)
    await page.getByRole('switch').click()
    await button(page, 'Send').click()
    // Polled, because the route may change a little after the click returns.
    await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('SendTo')
    expect(await addedTokens(page)).toHaveLength(1)
  })

  test('does not show as added what could not be stored', async ({page}) => {
    await page.evaluate(() => {
      // Replaced in the running page before the switch is pressed, so the attempt to store throws
      // and its message can be looked for on the screen.
      ferno.services.preferenceService.addCustomizedToken = () => {
        throw new Error('No room')
      }
    })
    await button(page, 'Unlisted').click()
    await page.getByRole('switch').click()
    await expect(page.getByText('No room')).toBeVisible()
    await expect(page.getByRole('switch')).not.toBeChecked()
  })

  test('goes when the wallet locks', async ({page}) => {
    await button(page, 'From an approval').click()
    await expect(page.getByText('ETH Balance')).toBeVisible()
    // Called directly while the sheet is open, so no press on the screen could have closed it
    // instead.
    await page.evaluate(() => ferno.apisLock.lockWallet())
    await expect(page.getByTestId('sheet')).toHaveCount(0)
  })
})
