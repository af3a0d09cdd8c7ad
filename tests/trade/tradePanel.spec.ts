/*
 * Checks trade panels and the gas sheet in the gallery, where they stand without a real trade. The
 * first test changes values in an unfolded panel, folds it and looks at which rows remain; the
 * second goes through the reserve sheet twice.
 */
import {holdLongTimers} from '../steps/holdLongTimers'
import {expect, test} from '../walletTest'

test('a folded panel keeps in sight a slippage out of bounds and gas that cannot be paid', async ({
  page,
  wallet: _,
}) => {
  await page.evaluate(() => ferno.showGallerySection('TradePanels'))
  const panel = page.getByTestId('Bridge panel')
  const header = panel.getByRole('button', {name: 'Show more'})
  const slippage = panel.getByRole('button', {name: /^Slippage tolerance/})
  const field = panel.getByRole('textbox')
  const gas = panel.getByRole('button', {name: /^Gas Fee/})

  // The same cost is worth a look on another chain, but not on Ethereum.
  await expect(page.getByTestId('Send panel, with costly gas').getByText('$2.59')).toBeVisible()
  await expect(gas).toBeHidden()

  await header.click()
  await slippage.click()
  // The field holds a typed slippage to its upper bound: 12 becomes 10, which is still high enough
  // for the warning below.
  await field.fill('12')
  await expect(field).toHaveValue('10')
  await gas.click()
  await page.getByRole('radio', {name: /^Instant/}).click()
  // Folds the panel again. The source row goes, while the warning and the gas row stay because of
  // the values just chosen.
  await header.click()
  await expect(panel.getByText('Bridge Source')).toBeHidden()
  await expect(panel.getByRole('alert')).toContainText('front-run')
  await expect(gas).toContainText('$3.88')

  // Back within bounds, the slippage row has no more reason to show in the folded panel. Paying by
  // Gasaccount does the same for the gas row.
  await panel.getByRole('radio', {name: '0.5%'}).click()
  await expect(slippage).toBeHidden()
  await gas.click()
  await page.getByRole('radio', {name: 'Use Gasaccount'}).click()
  await expect(gas).toBeHidden()

  const swap = page.getByTestId('Swap panel')
  await swap.getByRole('button', {name: /we recommend/}).click()
  await expect(swap.getByRole('button', {name: /^Slippage tolerance/})).toContainText('0.5%')
  await expect(swap.getByRole('radio', {name: 'Auto'})).not.toBeChecked()
})

test('the reserve sheet refuses a level beyond the balance, and reports the one it is left on', async ({
  page,
  wallet,
}) => {
  await holdLongTimers(page)
  await wallet.reload()
  await page.evaluate(() => ferno.showGallerySection('TradePopups'))
  const open = page.getByRole('button', {name: 'Reserve gas'})
  await open.click()
  await expect(page.getByRole('radio', {name: /^Instant/})).toBeDisabled()
  await page.getByRole('radio', {name: /^Normal/}).click()
  await page.getByRole('button', {name: 'Confirm'}).click()
  // The report uses the level's own name, `slow`, for the radio labelled Normal.
  await expect(page.getByText('Reserved for slow')).toBeVisible()

  await open.click()
  // Opened anew, the sheet starts on Fast and not on the level confirmed before.
  await expect(page.getByRole('radio', {name: /^Fast/})).toBeChecked()
})
