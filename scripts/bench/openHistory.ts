/*
 * Exports a small app with a long history, serves it and opens it in one browser page, by turns
 * with 50 and with 10,000 transactions. The number after the hash in the address tells the app how
 * many to show, so no round reloads the page. After the timed rounds the long list is scrolled,
 * and a blank frame fails the run. The result is the ratio of the two medians.
 */
import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {chromium, type Page} from '@playwright/test'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {serveApp} from '../serveApp'
import {median} from './support/ratioOfMedians'
import {scrollList} from './support/scrollList'

export const name = 'the first rows of a history of 10,000 cached transactions / of one of 50'
export const limit = 2

const ROW = 'history-entry'

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './scripts/bench/support/longHistory/Root'})
  const server = await serveApp({folder, port: 0})
  const browser = await chromium.launch({executablePath: findChromium()})
  try {
    const page = await browser.newPage({viewport: {width: 390, height: 844}})
    await page.goto(server.url)
    const times: Record<'short' | 'long', number[]> = {short: [], long: []}
    for (let round = 0; round < 9; round++) {
      times.short.push(await openHistory(page, 50))
      // The long history comes last, so it is the one still open for the scrolling below.
      times.long.push(await openHistory(page, 10_000))
    }
    const {blankFrames} = await scrollList(page, {testId: ROW, looks: true, frames: 1000})
    if (blankFrames) throw new Error(`${blankFrames} frames showed a blank place`)
    return median(times.long) / median(times.short)
  } finally {
    // The server reads from the folder, so it is closed before the folder goes.
    await Promise.all([browser.close(), server.close()])
    rmSync(folder, {recursive: true})
  }
}

/** Milliseconds until rows fill the screen. It returns only when all were read, so that no round slows the next. */
async function openHistory(page: Page, count: number): Promise<number> {
  // An empty hash closes the history of the last round, whose rows would otherwise end the next
  // wait at once.
  await page.evaluate(() => location.assign('#'))
  await page.getByText('Closed').waitFor({timeout: 120_000})
  const time = await page.evaluate(
    async ({count, rows}) => {
      const start = performance.now()
      location.assign(`#${count}`)
      while (
        !document
          .elementFromPoint(100, innerHeight - 5)
          ?.closest(rows)
          ?.checkVisibility({opacityProperty: true})
      ) {
        await new Promise(requestAnimationFrame)
      }
      return performance.now() - start
    },
    {count, rows: `[data-testid=${ROW}]`},
  )
  await page.getByTestId('complete').waitFor({state: 'attached'})
  return time
}
