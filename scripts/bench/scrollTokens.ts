/*
 * Exports a page with a long list, serves it from a temporary folder and scrolls it in Chromium.
 * One pass first checks that no frame is blank and that few rows are mounted. Then three rounds
 * compare the main thread's working time for the app's list with that for plain text rows, each on
 * a newly opened page, and the median ratio is returned.
 */
import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {type Browser, chromium, type Page} from '@playwright/test'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {serveApp} from '../serveApp'
import {median} from './support/ratioOfMedians'
import {scrollList} from './support/scrollList'

export const name = 'scrolling through 5,000 tokens in the asset list / through as many rows of one plain text'
export const limit = 3

const SCREEN = {width: 390, height: 844}
const ROW = 'asset-row'
const MOST_SCREENS = 5

export async function run(): Promise<number> {
  // The .local folder must exist already, since mkdtempSync creates only the last part of the
  // path.
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './scripts/bench/support/longList/Root'})
  const server = await serveApp({folder, port: 0})
  const browser = await chromium.launch({executablePath: findChromium()})
  try {
    await checkRows(await openList(browser, server.url))
    const ratios: number[] = []
    for (let round = 0; round < 3; round++) {
      const plain = await scrollTime(await openList(browser, `${server.url}#text`))
      ratios.push((await scrollTime(await openList(browser, server.url))) / plain)
    }
    return median(ratios)
  } finally {
    // The browser and the server stop before the folder that is being served goes away.
    await Promise.all([browser.close(), server.close()])
    rmSync(folder, {recursive: true})
  }
}

async function openList(browser: Browser, url: string): Promise<Page> {
  const page = await browser.newPage({viewport: SCREEN})
  await page.goto(url)
  await page.getByTestId(ROW).first().waitFor()
  return page
}

/** Looks at what each frame would show: never a blank place, and never more rows than a few screens hold. */
async function checkRows(page: Page) {
  // Without a limit on frames this pass goes on to the end of the list, while the timed ones stop
  // after 600 frames.
  const {blankFrames, mostRows, rowHeight} = await scrollList(page, {
    testId: ROW,
    looks: true,
    frames: Number.POSITIVE_INFINITY,
  })
  await page.close()
  if (blankFrames) throw new Error(`${blankFrames} frames showed a blank place`)
  // With rows 80 pixels high, 50 of them fill 4.7 screens and pass, while 53 fill 5.02 and fail.
  const screens = (mostRows * rowHeight) / SCREEN.height
  if (screens > MOST_SCREENS) throw new Error(`${screens.toFixed(1)} screens of rows were mounted`)
}

/** Seconds that the page's main thread itself works, whatever else the machine does. */
async function scrollTime(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', {timeDomain: 'threadTicks'})
  const taskTime = async () => {
    const {metrics} = await session.send('Performance.getMetrics')
    // A missing metric turns the ratio into NaN instead of passing for no work at all.
    return metrics.find(metric => metric.name === 'TaskDuration')?.value ?? Number.NaN
  }
  // The metric adds up from the start of the page, so the difference leaves loading out.
  const before = await taskTime()
  await scrollList(page, {testId: ROW, looks: false, frames: 600})
  const time = (await taskTime()) - before
  await page.close()
  return time
}
