import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {chromium, type Frame, type Page} from '@playwright/test'
import {type LocalNetwork, startLocalNetwork} from '../../../local-network/startLocalNetwork'
import {WalletDriver} from '../../../tests/wallet/WalletDriver'
import {findChromium} from '../../chromium'
import {exportApp} from '../../exportApp'
import {localSettings} from '../../localSettings'
import {serveApp} from '../../serveApp'

export interface DappBench {
  network: LocalNetwork
  openWallet(): Promise<{page: Page; wallet: WalletDriver}>
  /** The shop in the browser of a new wallet, connected to the account of its private key. */
  openDapp(): Promise<Frame>
}

/** Builds the wallet that shows dapps, and takes it down again after the measurement. */
export async function withDappBench(measure: (bench: DappBench) => Promise<number>): Promise<number> {
  const folder = mkdtempSync(join('.local', 'bench-'))
  await exportApp({folder, platform: 'web', root: './tests/Root'})
  const network = await startLocalNetwork({port: 0})
  const app = await serveApp({
    folder,
    port: 0,
    settings: localSettings(network),
    script: "globalThis.fernoTestRoot = 'wallet'",
  })
  const browser = await chromium.launch({executablePath: findChromium()})
  const [dappUrl = ''] = network.dappUrls

  async function openWallet() {
    const page = await browser.newPage({viewport: {width: 390, height: 844}})
    // The program that runs this file wraps functions in a helper, which pages do not have.
    await page.addInitScript('globalThis.__name = value => value')
    const wallet = new WalletDriver(page, network, {})
    await wallet.start(app.url)
    return {page, wallet}
  }

  async function openDapp() {
    const {page, wallet} = await openWallet()
    await wallet.openDapp({connected: 'key'})
    const frame = page.frames().find(frame => frame.url().startsWith(dappUrl))
    if (!frame) throw new Error('the dapp did not open')
    return frame
  }

  try {
    return await measure({network, openWallet, openDapp})
  } finally {
    await Promise.all([browser.close(), network.stop(), app.close()])
    rmSync(folder, {recursive: true})
  }
}
