import {test as base} from '@playwright/test'
import {LocalNetworkControl} from '../local-network/control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../local-network/startLocalNetwork'
import {localSettings} from '../scripts/localSettings'
import {serveRoot} from './serveRoot'

interface World extends LocalNetwork {
  control: LocalNetworkControl
  appUrl: string
}

/** `page.goto('/')` opens the app. Each worker has a local network of its own, which a test may steer. */
export const test = base.extend<object, {world: World}>({
  world: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from the pattern
    async ({}, use) => {
      const network = await startLocalNetwork({port: 0})
      const app = await serveRoot('app', localSettings(network))
      await use({...network, control: new LocalNetworkControl(network.apiUrl), appUrl: app.url})
      await app.close()
      await network.stop()
    },
    {scope: 'worker'},
  ],
  baseURL: ({world}, use) => use(world.appUrl),
  page: async ({page, world}, use) => {
    await use(page)
    await world.control.answerAsUsual()
  },
})

export {expect} from '@playwright/test'
