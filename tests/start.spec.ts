import {expect, test} from './test'

test('shows the state of the network, and recovers when the network returns', async ({page, world}) => {
  await page.goto('/')
  await expect(page.getByText('Ferno Wallet')).toBeVisible()
  await expect(page.getByText(/Connected, block \d+/)).toBeVisible()

  await world.control.answer({path: '*', drop: true})
  await expect(page.getByText('The network does not answer. Trying again.')).toBeVisible()
  await world.control.answerAsUsual()
  await world.control.mine(3)
  await expect(page.getByText(/Connected, block \d+/)).toBeVisible()
})

test('says why when it cannot start', async ({page, context}) => {
  await page.goto('/')
  await expect(page.getByText('Ferno Wallet')).toBeVisible()
  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByRole('alert')).toContainText('open in another tab')
})

test('a wide window shows the app in a phone with its buttons', async ({page}) => {
  await page.setViewportSize({width: 1280, height: 900})
  await page.goto('/')
  const phone = page.frameLocator('iframe')
  await expect(phone.getByText('Ferno Wallet')).toBeVisible()
  await page.getByRole('button', {name: 'iOS rules'}).click()
  await expect(phone.getByText('Ferno Wallet')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('ferno.simulation.os'))).toBe('ios')
})
