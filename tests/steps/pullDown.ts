import type {Page} from '@playwright/test'

/** Pulls the list on the screen down, at its left edge, where no row is. */
export async function pullDown(page: Page) {
  await page.mouse.move(6, 480)
  await page.mouse.down()
  await page.mouse.move(6, 620, {steps: 4})
  await page.mouse.up()
}
