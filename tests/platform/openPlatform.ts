import type {Page} from '@playwright/test'

/** Loads the page anew and leaves it as the app finds it: with its files read. */
export async function openPlatform(page: Page) {
  await page.goto('/')
  await page.waitForFunction(() => globalThis.platform !== undefined)
  await page.evaluate(() => globalThis.platform.files.loadFiles())
}
