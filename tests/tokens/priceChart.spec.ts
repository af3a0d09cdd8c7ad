/*
 * Drags across a price chart in the component gallery and compares the price and the change shown
 * during the drag with those after it.
 */
import {expect, test} from '../walletTest'

test('the texts of a price chart follow the finger, and return when it lifts', async ({page, wallet: _}) => {
  await page.evaluate(() => ferno.showGallerySection('PriceChart'))
  const chart = page.getByRole('img', {name: 'Chart from $2,938.30 to $3,000.00'})
  await chart.hover()
  const box = await chart.boundingBox()
  if (!box) throw new Error('The chart has no size')

  await page.mouse.down()
  // The left edge is the first point, so its change is zero. After the release the change spans
  // the whole chart: 61.70 / 2,938.30 is 2.10%.
  await page.mouse.move(box.x, box.y + box.height / 2, {steps: 10})
  await expect(page.getByText('$2,938.30', {exact: true})).toBeVisible()
  await expect(page.getByText('+0.00%($0)')).toBeVisible()
  await page.mouse.up()
  await expect(page.getByText('$3,000.00', {exact: true})).toBeVisible()
  await expect(page.getByText('+2.10%', {exact: true})).toBeVisible()

  await page.getByRole('tab', {name: 'Holding Value'}).click()
  await expect(page.getByText('$4,500.00', {exact: true})).toBeVisible()
})
