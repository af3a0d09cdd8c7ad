import type {Frame, Page} from '@playwright/test'
import {privateKeyToAccount} from 'viem/accounts'
import {serveApp} from '../scripts/serveApp'
import {localSettings} from '../scripts/localSettings'
import {expect, test} from './test'

const KEY = '0xac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80'

test('try', async ({page, world}) => {
  page.on('console', message => console.log('>', message.text()))
  page.on('pageerror', error => console.log('!', error))
  const server = await serveApp({folder: process.env.FERNO_TEST_DAPPS ?? '', port: 0, settings: localSettings(world)})
  await page.goto(server.url)
  await page.waitForFunction(() => globalThis.wallet !== undefined)
  await page.evaluate(async key => {
    await wallet.apisLock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    await wallet.importPrivateKey(key)
  }, KEY)
  for (const url of world.dappUrls) {
    await page.getByLabel('Address').fill(url)
    await page.getByRole('button', {name: 'Open'}).click()
  }
  await page.waitForTimeout(3000)
  await page.screenshot({path: '/tmp/ferno/dapps.png'})
  for (const frame of page.frames()) {
    console.log(frame.url(), await frame.evaluate(async () => {
      const eth: any = window.ethereum
      return eth && [await eth.request({method: 'eth_chainId'}), await eth.request({method: 'eth_accounts'})]
    }))
  }
  await server.close()
})
