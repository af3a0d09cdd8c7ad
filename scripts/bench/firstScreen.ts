import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {type Browser, chromium} from '@playwright/test'
import {startLocalNetwork} from '../../local-network/startLocalNetwork'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {localSettings} from '../localSettings'
import {ratioOfMedians} from '../ratioOfMedians'
import {serveApp} from '../serveApp'

export const name = 'opening the first screen / opening an empty app with the same navigator'
export const limit = 2.5

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  const network = await startLocalNetwork({port: 0})
  const browser = await chromium.launch({executablePath: findChromium()})
  const serve = async (app: string, root?: string) => {
    await exportApp({folder: join(folder, app), platform: 'web', root})
    return serveApp({folder: join(folder, app), port: 0, settings: localSettings(network)})
  }
  const wallet = await serve('wallet')
  const empty = await serve('empty', './scripts/emptyApp/Root')
  try {
    return await ratioOfMedians({
      measured: () => openApp(browser, wallet.url),
      against: () => openApp(browser, empty.url),
      rounds: 15,
    })
  } finally {
    await Promise.all([browser.close(), network.stop(), wallet.close(), empty.close()])
    rmSync(folder, {recursive: true})
  }
}

/** A first visit, until something can be read on the screen. */
async function openApp(browser: Browser, url: string) {
  const page = await browser.newPage({viewport: {width: 390, height: 844}})
  await page.goto(url, {waitUntil: 'commit'})
  // biome-ignore lint/performance/useDomNodeTextContent: only what can be seen counts
  await page.waitForFunction(() => document.getElementById('root')?.innerText.trim())
  await page.close()
}
