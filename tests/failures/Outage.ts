import {expect, type Locator, type Page, type Route} from '@playwright/test'
import {distort} from '../../local-network/testing/distort'

const OPEN_TO_ALL = {'access-control-allow-origin': '*'}
/** Fields that nearly every answer rests on, at whatever depth. */
const ESSENTIALS = /^(id|amount|price|result|success|token_amount|total_asset_cnt|\w*usd_value)$/

const FAULTS = {
  failing: (route: Route) => route.fulfill({status: 500, json: {}, headers: OPEN_TO_ALL}),
  hanging: async () => {},
  async nonsense(route: Route) {
    const response = await route.fetch()
    const json = distort(await response.json(), 'of another type', name => ESSENTIALS.test(name))
    await route.fulfill({response, json})
  },
}

export type Fault = keyof typeof FAULTS

/** Stands between a page and the servers, and owns the page's clock. It begins with its fault in force. */
export class Outage {
  isOn = true
  #underWay = 0

  constructor(
    private readonly page: Page,
    private readonly fault: Fault,
  ) {}

  /** The ping stays answered, so that the app has to find out by itself. */
  async install(apiUrl: string) {
    await this.page.clock.install()
    const isRead = ({origin, pathname}: URL) => origin === apiUrl && /^\/(v\d|rpc|safe-service)\//.test(pathname)
    await this.page.route(isRead, route => this.#answer(route))
  }

  /** Moves the clock on until this shows. It never jumps over a request that is being answered. */
  async waitFor(shown: Locator) {
    const step = this.isOn && this.fault === 'hanging' ? 31_000 : 3000
    await expect(async () => {
      if (!this.#underWay && !(await shown.first().isVisible())) await this.page.clock.fastForward(step)
      await expect(shown.first()).toBeVisible({timeout: 400})
    }).toPass({intervals: [0]})
  }

  async #answer(route: Route) {
    this.#underWay++
    try {
      await (this.isOn ? FAULTS[this.fault](route) : route.fulfill({response: await route.fetch()}))
    } finally {
      this.#underWay--
    }
  }
}
