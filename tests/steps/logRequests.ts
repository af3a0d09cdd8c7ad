import {expect, type Page, type Request} from '@playwright/test'

/** Notes how the page's requests to the remote API end from now on. `pass` needs a page whose clock stands still. */
export function logRequests(page: Page, apiUrl: string) {
  const underWay = new Set<Request>()
  const answered: string[] = []
  const failed: string[] = []
  const end = (request: Request, log: string[]) => {
    if (underWay.delete(request)) log.push(`${request.url().slice(apiUrl.length)} ${request.postData() ?? ''}`.trim())
  }
  page.on('request', request => {
    if (request.url().startsWith(apiUrl) && request.resourceType() === 'fetch') underWay.add(request)
  })
  page.on('response', response => end(response.request(), answered))
  page.on('requestfailed', request => end(request, failed))
  page.on('domcontentloaded', () => underWay.clear())

  return {
    failed,
    /** Second by second, so that each answer can start the next timer. Gives what was answered since the last call. */
    async pass(seconds: number): Promise<string[]> {
      for (let second = 0; second < seconds; second++) {
        await page.clock.runFor(1000)
        await expect.poll(() => underWay.size).toBe(0)
      }
      return answered.splice(0)
    },
  }
}

/** Those that were sent more than once. */
export function repeated(requests: readonly string[]): string[] {
  return requests.filter((request, index) => requests.indexOf(request) !== index)
}
