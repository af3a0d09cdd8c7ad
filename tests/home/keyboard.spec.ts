import type {FrameLocator} from '@playwright/test'
import {button} from '../steps/buttons'
import {expect, test} from '../walletTest'

/** Gives the dapp's page a field. */
async function addField(frame: FrameLocator) {
  await frame.locator('body').evaluate(body => body.prepend(document.createElement('input')))
  return frame.locator('input').first()
}

test('Tab stays on the page in sight', async ({page, wallet}) => {
  await wallet.open('AddressAssetsOverview')
  await expect(page.getByRole('tab', {name: /^Wallets/})).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByTestId('asset-row').first()).toBeAttached()
  const focused = () =>
    page.evaluate(() => {
      const element = document.activeElement
      if (element === document.body) return 'nothing'
      return element?.closest('[aria-hidden=true]') ? 'out of sight' : 'in sight'
    })
  const places = []
  do {
    await page.keyboard.press('Tab')
    places.push(await focused())
  } while (places.at(-1) === 'in sight' && places.length < 100)
  expect(places.length).toBeGreaterThan(3)
  expect(places).not.toContain('out of sight')
})

test('a dapp gets no keys while something covers it, though it takes the focus', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const field = await addField(dapp.frame)
  await field.focus()
  await page.keyboard.type('seen ')

  await wallet.openSheet('AUTHENTICATION', {title: 'Passphrase', asksOtherSecret: true})
  const password = page.getByRole('dialog').getByRole('textbox')
  await password.focus()
  await field.focus()
  await expect(password).toBeFocused()
  await page.keyboard.type('secret')
  await expect(password).toHaveValue('secret')

  await page.keyboard.press('Escape')
  await field.focus()
  await wallet.open('Settings')
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).not.toBe('IFRAME')
  await page.keyboard.type('secret')
  await expect(field).toHaveValue('seen ')
})

test('a dapp on its own screen gets no keys when another screen covers it', async ({page, wallet}) => {
  await wallet.open('Dapps')
  await page.getByRole('textbox').fill('club')
  await page.getByRole('checkbox', {name: /^Favorite/}).click()
  await button(page, 'Back').click()
  await button(page, 'Sample Club').click()
  await expect(button(page, 'More')).toBeVisible()
  const field = await addField(page.frameLocator('iframe'))

  await wallet.open('Settings')
  await field.focus()
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).not.toBe('IFRAME')
  await page.keyboard.type('secret')
  await expect(field).toHaveValue('')
})

test('Escape closes a menu and leaves its screen open', async ({page, wallet: _}) => {
  await page.evaluate(async () => ferno.openRoute('SingleAddressHome', {account: await ferno.account('seed')}))
  await page.getByTestId('asset-row').filter({hasText: '10 BNB'}).visible().getByRole('button').first().hover()
  await page.mouse.down()
  await page.getByRole('menu').waitFor()
  await page.mouse.up()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('menu')).toHaveCount(0)
  expect(await page.evaluate(() => ferno.currentRoute())).toBe('SingleAddressHome')
})

test('the arrow keys set the share of the balance that is swapped', async ({page, wallet}) => {
  await wallet.open('MultiSwap', {chainEnum: 'ETH', tokenId: 'eth'})
  const slider = page.getByRole('slider')
  for (const [key, percent] of [
    ['ArrowRight', '1'],
    ['PageUp', '11'],
    ['ArrowLeft', '10'],
    ['End', '100'],
    ['Home', '0'],
  ] as const) {
    await slider.press(key)
    await expect(slider).toHaveAttribute('aria-valuenow', percent)
  }
})
