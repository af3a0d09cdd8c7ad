import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {type Browser, chromium, type Frame} from '@playwright/test'
import {startLocalNetwork} from '../../local-network/startLocalNetwork'
import {findChromium} from '../chromium'
import {exportApp} from '../exportApp'
import {localSettings} from '../localSettings'
import {serveApp} from '../serveApp'

export const name = 'eth_chainId from a page to the wallet and back / a bare message between the same windows and back'
export const limit = 3

const KEY = '11'.repeat(32)

export async function run(): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './tests/dapps/Root'})
  const network = await startLocalNetwork({port: 0})
  const app = await serveApp({folder, port: 0, settings: localSettings(network)})
  const browser = await chromium.launch({executablePath: findChromium()})
  try {
    return await compare(await openDapp(browser, app.url, network.dappUrls[0] ?? ''))
  } finally {
    await Promise.all([browser.close(), network.stop(), app.close()])
    rmSync(folder, {recursive: true})
  }
}

async function openDapp(browser: Browser, appUrl: string, dappUrl: string): Promise<Frame> {
  const page = await browser.newPage({viewport: {width: 390, height: 844}})
  await page.goto(appUrl)
  await page.waitForFunction(() => globalThis.wallet !== undefined)
  await page.evaluate(async key => {
    window.addEventListener('message', ({source, data, origin}) => {
      if (data === 'ping') source?.postMessage('pong', {targetOrigin: origin})
    })
    await wallet.apisLock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    await wallet.importPrivateKey(key)
  }, KEY)
  await page.getByLabel('Address').fill(dappUrl)
  await page.getByRole('button', {name: 'Open'}).click()
  await page.getByTestId(dappUrl).frameLocator('iframe').getByRole('button', {name: 'Connect'}).waitFor()
  const frame = page.frames().find(frame => frame.url().startsWith(dappUrl))
  if (!frame) throw new Error('the dapp did not open')
  return frame
}

/** In the page, whose clock is coarse: each time is that of fifty in a row. */
async function compare(frame: Frame): Promise<number> {
  // The program that runs this file wraps functions in a helper, which the page does not have.
  await frame.evaluate('globalThis.__name = value => value')
  return frame.evaluate(async () => {
    const {ethereum} = Object(window)
    const ask = () => ethereum.request({method: 'eth_chainId'})
    const ping = () =>
      new Promise<void>(resolve => {
        const hear = ({data}: MessageEvent) => {
          if (data !== 'pong') return
          window.removeEventListener('message', hear)
          resolve()
        }
        window.addEventListener('message', hear)
        window.parent.postMessage('ping', '*')
      })
    const time = async (work: () => Promise<unknown>) => {
      const start = performance.now()
      for (let count = 0; count < 50; count++) await work()
      return performance.now() - start
    }
    const times = {asked: [] as number[], pinged: [] as number[]}
    for (let round = 0; round < 41; round++) {
      times.pinged.push(await time(ping))
      times.asked.push(await time(ask))
    }
    const median = (values: number[]) => values.sort((a, b) => a - b)[20] ?? Number.NaN
    return median(times.asked) / median(times.pinged)
  })
}
