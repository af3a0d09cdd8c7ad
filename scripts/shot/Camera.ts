import {setTimeout as sleep} from 'node:timers/promises'
import type {Page, Request} from '@playwright/test'
import {examine} from './examine'

const QUIET_MS = 500
const PATIENCE_MS = 8000
const TALLEST = 6000
const TALLEST_PICTURE = 1300
const GAP = 12

/** Pictures of a page in both themes, and what axe-core finds in them. */
export class Camera {
  readonly findings = new Set<string>()
  readonly #page: Page
  readonly #waiting = new Set<Request>()

  /** Requests for `neverAnswered` paths are not waited for. */
  constructor(page: Page, neverAnswered: readonly string[]) {
    this.#page = page
    page.on('request', request => {
      const {pathname} = new URL(request.url())
      const isStuck = request.resourceType() === 'fetch' && neverAnswered.some(path => [pathname, '*'].includes(path))
      if (!isStuck) this.#waiting.add(request)
    })
    page.on('requestfinished', request => this.#waiting.delete(request))
    page.on('requestfailed', request => this.#waiting.delete(request))
  }

  /** Until nothing loads and nothing changes its text or place. What never comes to rest is taken as it is. */
  async settle(quietMs = QUIET_MS) {
    const end = Date.now() + PATIENCE_MS
    let last = {look: '', since: Date.now()}
    while (Date.now() < end && Date.now() - last.since < quietMs) {
      await sleep(100)
      const look = await this.#page.evaluate(describeLook)
      if (this.#waiting.size || look !== last.look) last = {look, since: Date.now()}
    }
  }

  /** Makes the window as tall as its longest list. */
  async showWhole() {
    const {width, height} = this.#size
    const hidden = await this.#page.evaluate(hiddenHeight)
    if (!hidden || height === TALLEST) return
    await this.#page.setViewportSize({width, height: Math.min(TALLEST, height + hidden)})
    await this.settle()
    // A sheet takes only its share of the new room, and a list draws more rows.
    if ((await this.#page.evaluate(hiddenHeight)) < hidden) await this.showWhole()
  }

  /** Light and dark, side by side. Gives the paths: a long page is cut into several pictures. */
  async take(file: string): Promise<string[]> {
    const pictures: Buffer[] = []
    for (const theme of ['light', 'dark'] as const) {
      await this.#page.evaluate(mode => globalThis.ferno?.setTheme(mode), theme)
      await this.settle(200)
      pictures.push(await this.#page.screenshot())
      for (const finding of await examine(this.#page, theme)) this.findings.add(finding)
    }
    await this.#page.evaluate(() => globalThis.ferno?.setTheme('light'))
    return this.#join(pictures, file)
  }

  async #join(pictures: Buffer[], file: string): Promise<string[]> {
    const {width, height} = this.#size
    const sheet = await this.#page.context().newPage()
    const images = pictures.map(it => `<img width=${width} src="data:image/png;base64,${it.toString('base64')}">`)
    await sheet.setContent(
      `<body style="margin:0;display:flex;align-items:start;gap:${GAP}px;background:#888">${images.join('')}</body>`,
    )
    const count = Math.ceil(height / TALLEST_PICTURE)
    const paths = Array.from({length: count}, (_, index) => (index ? `${file}.part${index + 1}.png` : `${file}.png`))
    const part = Math.floor(height / count)
    for (const [index, path] of paths.entries()) {
      await sheet.screenshot({
        path,
        fullPage: true,
        clip: {x: 0, y: index * part, width: 2 * width + GAP, height: part},
      })
    }
    await sheet.close()
    return paths
  }

  get #size() {
    return this.#page.viewportSize() ?? {width: 0, height: 0}
  }
}

function describeLook(): string {
  const places = [...document.querySelectorAll('[dir], input')].map(element => {
    const {x, y} = element.getBoundingClientRect()
    return `${Math.round(x)},${Math.round(y)}`
  })
  return `${document.body.textContent} ${places}`
}

function hiddenHeight(): number {
  const lists = [...document.querySelectorAll('div')].filter(
    element => /auto|scroll/.test(getComputedStyle(element).overflowY) && !element.closest('[aria-hidden=true]'),
  )
  return Math.max(0, ...lists.map(list => (list.clientHeight ? list.scrollHeight - list.clientHeight : 0)))
}
