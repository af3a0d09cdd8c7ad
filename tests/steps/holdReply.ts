import type {Page, Route} from '@playwright/test'

/** The server gets the next such request, but its answer waits for `release`. */
export async function holdReply(page: Page, url: string) {
  const reached = page.waitForRequest(url)
  let release = () => {}
  const released = new Promise<void>(resolve => {
    release = resolve
  })
  async function answerLate(route: Route) {
    const response = await route.fetch()
    await released
    await route.fulfill({response})
  }
  await page.route(url, answerLate, {times: 1})
  return {reached, release: async () => release()}
}
