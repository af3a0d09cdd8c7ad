/*
 * Exports and serves a small app with two token fields and opens the selector of each by turns in
 * one page. Each opening is timed inside the page, from the press to the first frame with a row,
 * and then closed by choosing that row. The result is the median for the long list divided by that
 * for the short one.
 */
import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {chromium, type Locator} from '@playwright/test'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {serveApp} from '../serveApp'
import {median} from './support/ratioOfMedians'

export const name = 'the rows of a token selector with 5,000 tokens, opened again / of one with 20'
export const limit = 2

const ROW = 'token-choice'

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './scripts/bench/support/longSelector/Root'})
  const server = await serveApp({folder, port: 0})
  const browser = await chromium.launch({executablePath: findChromium()})
  try {
    const page = await browser.newPage({viewport: {width: 390, height: 844}})
    await page.goto(server.url)
    const fields = page.getByTestId('token-send')
    const times: Record<'short' | 'long', number[]> = {short: [], long: []}
    for (let round = 0; round < 6; round++) {
      times.short.push(await openSelector(fields.first()))
      times.long.push(await openSelector(fields.last()))
    }
    // The first opening of each is dropped, since it also pays for code that runs for the first
    // time. Five of the six times remain.
    return median(times.long.slice(1)) / median(times.short.slice(1))
  } finally {
    await Promise.all([browser.close(), server.close()])
    rmSync(folder, {recursive: true})
  }
}

/** Milliseconds from the press to the first frame with rows. The sheet's slide is left out: it takes the same time. */
async function openSelector(field: Locator): Promise<number> {
  const time = await field.evaluate(async (button: HTMLElement, rows) => {
    const start = performance.now()
    button.click()
    // At least one frame passes before the first look, even if the rows are there at once.
    do await new Promise(requestAnimationFrame)
    while (!document.querySelector(rows))
    return performance.now() - start
  }, `[data-testid=${ROW}]`)
  const row = field.page().getByTestId(ROW).first()
  await row.click()
  // A row left from this opening would end the next one's wait after a single frame.
  await row.waitFor({state: 'detached'})
  return time
}
