import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {setTimeout as wait} from 'node:timers/promises'
import {type Browser, chromium} from '@playwright/test'
import {LocalNetworkControl} from '../../local-network/control/LocalNetworkControl'
import {startLocalNetwork} from '../../local-network/startLocalNetwork'
import {findChromium} from '../chromium'
import {localSettings} from '../localSettings'
import {serveApp} from '../serveApp'
import {exportSeededWallet} from './support/exportSeededWallet'
import {median} from './support/ratioOfMedians'
import {BALANCE, PASSWORD, SEEDED} from './support/seededWallet/seed'

export const name = 'from unlock to the drawn total: ten addresses with 1,000 cached tokens each / one with five'
export const limit = 1.5

const ROUNDS = 15
/** A person takes at least this long to type a password. The app fetches the rest of its code meanwhile. */
const TYPING_MS = 2000

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  const built = await exportSeededWallet(folder)
  const network = await startLocalNetwork({port: 0})
  const app = await serveApp({folder: built, port: 0, settings: localSettings(network)})
  const browser = await chromium.launch({executablePath: findChromium()})
  try {
    // The saved total must need no answer, and none may replace the cached tokens between two rounds.
    await new LocalNetworkControl(network.apiUrl).answer({path: '*', delay: 3_600_000})
    const unlockLarge = await seedWallet(browser, app.url, {addresses: 10, tokens: 1000})
    const unlockSmall = await seedWallet(browser, app.url, {addresses: 1, tokens: 5})
    const times: {large: number[]; small: number[]} = {large: [], small: []}
    for (let round = 0; round < ROUNDS; round++) {
      times.small.push(await unlockSmall())
      times.large.push(await unlockLarge())
    }
    return median(times.large) / median(times.small)
  } finally {
    await browser.close()
    await Promise.all([network.stop(), app.close()])
    rmSync(folder, {recursive: true})
  }
}

/** Gives a function that starts the app, unlocks it, and tells how many milliseconds the total took. */
async function seedWallet(browser: Browser, url: string, {addresses, tokens}: {addresses: number; tokens: number}) {
  const page = await browser.newPage({viewport: {width: 390, height: 844}})
  await page.goto(`${url}/seeded.html?addresses=${addresses}&tokens=${tokens}`)
  await page.getByText(SEEDED).waitFor({timeout: 120_000})
  const total = `$${(addresses * BALANCE).toLocaleString('en')}`

  return async () => {
    await page.goto(url, {waitUntil: 'commit'})
    await page.getByRole('textbox').fill(PASSWORD)
    await wait(TYPING_MS)
    const time = await page.getByRole('button', {name: 'Unlock', exact: true}).evaluate(timeUntilDrawn, total)
    await page.goto('about:blank')
    return time
  }
}

/** Runs in the page. It ends in the frame after the one that first holds the total. */
async function timeUntilDrawn(button: HTMLElement, total: string): Promise<number> {
  const start = performance.now()
  button.click()
  while (document.querySelector('[data-testid=home-total]')?.textContent !== total) {
    if (performance.now() - start > 60_000) throw new Error(`The home never showed ${total}`)
    await new Promise(requestAnimationFrame)
  }
  await new Promise(requestAnimationFrame)
  return performance.now() - start
}
