import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {setTimeout as wait} from 'node:timers/promises'
import {type BrowserContext, chromium} from '@playwright/test'
import {startLocalNetwork} from '../../local-network/startLocalNetwork'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {localSettings} from '../localSettings'
import {serveApp} from '../serveApp'
import {exportSeededWallet} from './support/exportSeededWallet'
import {ratioOfMedians} from './support/ratioOfMedians'
import {SEEDED} from './support/seededWallet/seed'

export const name =
  'opening the unlock screen / 1.5 times opening an empty app with the same navigator, plus a bare hash'
export const limit = 1

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  const network = await startLocalNetwork({port: 0})
  const browser = await chromium.launch({executablePath: findChromium()})
  // One context for all visits: who has something to unlock was here before.
  const context = await browser.newContext({viewport: {width: 390, height: 844}})
  const serve = (app: string) => serveApp({folder: app, port: 0, settings: localSettings(network)})

  await exportApp({folder: join(folder, 'empty'), platform: 'web', root: './scripts/bench/support/emptyApp/Root'})
  const wallet = await serve(await exportSeededWallet(folder))
  const empty = await serve(join(folder, 'empty'))
  try {
    await openApp(context, `${wallet.url}/seeded.html`, SEEDED)
    return await ratioOfMedians({
      measured: () => openApp(context, wallet.url, 'Unlock'),
      against: async () => {
        const start = performance.now()
        const page = await openApp(context, empty.url, 'Empty')
        await wait((performance.now() - start) / 2)
        await page.evaluate(hashPassword)
      },
      rounds: 15,
    })
  } finally {
    await Promise.all([browser.close(), network.stop(), wallet.close(), empty.close()])
    rmSync(folder, {recursive: true})
  }
}

/**
 * Until the text is on the screen. The page itself looks for it at each frame: a locator looks ever more rarely, up to
 * half a second late. Only one page at a time may hold the wallet's files.
 */
async function openApp(context: BrowserContext, url: string, text: string) {
  await Promise.all(context.pages().map(page => page.close()))
  const page = await context.newPage()
  await page.goto(url, {waitUntil: 'commit'})
  // biome-ignore lint/performance/useDomNodeTextContent: hidden text does not count, and the screen is drawn hidden first
  await page.waitForFunction(wanted => document.body?.innerText.includes(wanted), text)
  return page
}

/** What no unlock can do without. */
async function hashPassword() {
  const password = await crypto.subtle.importKey('raw', new Uint8Array(8), 'PBKDF2', false, ['deriveBits'])
  const salt = new Uint8Array(32)
  await crypto.subtle.deriveBits({name: 'PBKDF2', hash: 'SHA-256', iterations: 600_000, salt}, password, 256)
}
