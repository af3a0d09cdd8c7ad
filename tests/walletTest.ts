import {test as base} from '@playwright/test'
import {localSettings} from '../scripts/localSettings'
import {serveRoot} from './serveRoot'
import type {WalletOptions} from './wallet/contents'
import {startWorld, type World} from './wallet/startWorld'
import {WalletDriver} from './wallet/WalletDriver'

/** `wallet` is the app on the home screen of a lived-in wallet. Each test has chains of its own, in the same state. */
export const test = base.extend<{walletOptions: WalletOptions; world: World; wallet: WalletDriver}>({
  walletOptions: [{}, {option: true}],
  // A sheet on its way up runs away from the mouse.
  contextOptions: {reducedMotion: 'reduce'},
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from the pattern
  world: async ({}, use) => {
    const world = await startWorld()
    await use(world)
    await world.stop()
  },
  wallet: async ({page, world, walletOptions}, use) => {
    const app = await serveRoot('wallet', localSettings(world))
    const wallet = new WalletDriver(page, world, walletOptions)
    await wallet.start(app.url)
    await use(wallet)
    await app.close()
  },
})

export {expect} from '@playwright/test'
export {ADDRESSES, FRIEND} from './wallet/contents'
