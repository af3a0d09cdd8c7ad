/*
 * Checks the filled wallet itself: what survives a reload, how a dapp's request is answered, and
 * how sheets and screens close in turn. Actions go through the driver or `ferno`, and the results
 * are read back from the page.
 */
import {pressBackdrop} from '../steps/pressBackdrop'
import {ADDRESSES, expect, test} from '../walletTest'

test.describe('with a password', () => {
  test.use({walletOptions: {password: 'correct horse', seedAddresses: 3}})

  test('accounts and names are found again after a restart', async ({page, wallet}) => {
    await page.evaluate(address => ferno.services.contactService.setAlias({address, alias: 'Rent'}), ADDRESSES.seed2)
    await wallet.reload()
    // Three addresses of the seed phrase, one from the private key and one watched make five.
    expect(await page.evaluate(() => ferno.apisAddress.getAllAccounts())).toHaveLength(5)
    const alias = await page.evaluate(it => ferno.services.contactService.getAliasByAddress(it)?.alias, ADDRESSES.seed2)
    expect(alias).toBe('Rent')
  })
})

test('a request of a dapp waits for the person, and hears the refusal', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'key'})
  expect(await dapp.request('eth_accounts')).toEqual({result: [ADDRESSES.key]})
  // Not awaited yet, because the promise settles only when the wallet has answered, and that
  // happens two steps below.
  const answer = dapp.request('personal_sign', ['0x6869', ADDRESSES.key])
  // There is nothing to reject until the request has reached the wallet.
  await page.waitForFunction(() => ferno.services.notificationService.getApproval())
  await page.evaluate(() => ferno.services.notificationService.rejectApproval('User rejected the request.'))
  expect(await answer).toMatchObject({error: {code: 4001}})
})

test('a sheet opens over a screen deep in the stacks, and back leaves one after the other', async ({page, wallet}) => {
  await wallet.open('CreateSelectMethod')
  await wallet.openSheet('DESCRIPTION', {title: 'About seeds', sections: []})
  await expect(page.getByText('About seeds')).toBeInViewport()
  const route = () => page.evaluate(() => ferno.currentRoute())
  await pressBackdrop(page)
  await expect(page.getByText('About seeds')).toBeHidden()
  // The backdrop closes the sheet alone; the screen under it keeps its place until `Back` is
  // pressed.
  expect(await route()).toBe('CreateSelectMethod')
  await page.getByRole('button', {name: 'Back', exact: true}).click()
  await expect.poll(route).toBe('Home')
})
