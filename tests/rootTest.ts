import {test as base} from '@playwright/test'
import type {TestRoot} from './Root'
import {serveRoot} from './serveRoot'

/** With `test.use({root})`, `page.goto('/')` opens that one of the test roots instead of the app. */
export const test = base.extend<object, {root: TestRoot; rootUrl: string}>({
  root: ['gallery', {option: true, scope: 'worker'}],
  rootUrl: [
    async ({root}, use) => {
      const server = await serveRoot(root)
      await use(server.url)
      await server.close()
    },
    {scope: 'worker'},
  ],
  baseURL: ({rootUrl}, use) => use(rootUrl),
})

export {expect} from '@playwright/test'
