import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {chromium, type Frame} from '@playwright/test'
import {type LocalNetwork, startLocalNetwork} from '../../../local-network/startLocalNetwork'
import {findChromium} from '../../chromium'
import {exportApp} from '../../exportApp'
import {localSettings} from '../../localSettings'
import {serveApp} from '../../serveApp'

export const KEY = '11'.repeat(32)

export interface DappBench {
  network: LocalNetwork
  /** The shop, in a new wallet with one account. */
  openDapp(): Promise<Frame>
}

/** Builds the wallet that shows dapps, and takes it down again after the measurement. */
export async function withDappBench(measure: (bench: DappBench) => Promise<number>): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './tests/dapps/Root'})
  const network = await startLocalNetwork({port: 0})
  const app = await serveApp({folder, port: 0, settings: localSettings(network)})
  const browser = await chromium.launch({executablePath: findChromium()})
  const [dappUrl = ''] = network.dappUrls

  async function openDapp() {
    const page = await browser.newPage({viewport: {width: 390, height: 844}})
    // The program that runs this file wraps functions in a helper, which pages do not have.
    await page.addInitScript('globalThis.__name = value => value')
    await page.goto(app.url)
    await page.waitForFunction(() => globalThis.wallet !== undefined)
    await page.evaluate(async key => {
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

  try {
    return await measure({network, openDapp})
  } finally {
    await Promise.all([browser.close(), network.stop(), app.close()])
    rmSync(folder, {recursive: true})
  }
}
