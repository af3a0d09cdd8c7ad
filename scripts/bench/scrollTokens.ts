import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {type Browser, chromium, type Page} from '@playwright/test'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {serveApp} from '../serveApp'
import {median} from './support/ratioOfMedians'

export const name = 'scrolling through 5,000 tokens in the asset list / through as many rows of one plain text'
export const limit = 3

const SCREEN = {width: 390, height: 844}
const STEP = 200
const MOST_SCREENS = 5

export async function run(): Promise<number> {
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
    await Promise.all([browser.close(), server.close()])
    rmSync(folder, {recursive: true})
  }
}

async function openList(browser: Browser, url: string): Promise<Page> {
  const page = await browser.newPage({viewport: SCREEN})
  await page.goto(url)
  await page.getByTestId('asset-row').first().waitFor()
  return page
}

/** Looks at what each frame would show: never a blank place, and never more rows than a few screens hold. */
async function checkRows(page: Page) {
  const {blankFrames, mostRows, rowHeight} = await scroll(page, {looks: true, frames: Number.POSITIVE_INFINITY})
  await page.close()
  if (blankFrames) throw new Error(`${blankFrames} frames showed a blank place`)
  const screens = (mostRows * rowHeight) / SCREEN.height
  if (screens > MOST_SCREENS) throw new Error(`${screens.toFixed(1)} screens of rows were mounted`)
}

/** Seconds that the page's main thread itself works, whatever else the machine does. */
async function scrollTime(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', {timeDomain: 'threadTicks'})
  const taskTime = async () => {
    const {metrics} = await session.send('Performance.getMetrics')
    return metrics.find(metric => metric.name === 'TaskDuration')?.value ?? Number.NaN
  }
  const before = await taskTime()
  await scroll(page, {looks: false, frames: 600})
  const time = (await taskTime()) - before
  await page.close()
  return time
}

function scroll(page: Page, options: {looks: boolean; frames: number}) {
  return page.evaluate(
    async ({step, looks, frames}) => {
      const row = document.querySelector('[data-testid=asset-row]')
      let list = row?.parentElement
      while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement
      if (!row || !list) throw new Error('There is no list')

      const seen = {blankFrames: 0, mostRows: 0, rowHeight: row.getBoundingClientRect().height}
      for (let frame = 0; frame < frames; frame++) {
        // The list ends in some empty room.
        if (list.scrollTop + list.clientHeight + 2 * step >= list.scrollHeight) break
        await new Promise(requestAnimationFrame)
        list.scrollTop += step
        if (!looks) continue
        const places = [5, innerHeight / 2, innerHeight - 5]
        if (!places.every(y => document.elementFromPoint(100, y)?.closest('[data-testid=asset-row]')))
          seen.blankFrames++
        seen.mostRows = Math.max(seen.mostRows, document.querySelectorAll('[data-testid=asset-row]').length)
      }
      return seen
    },
    {step: STEP, ...options},
  )
}
