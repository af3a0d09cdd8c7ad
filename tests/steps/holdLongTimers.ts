import type {Page} from '@playwright/test'

/**
 * Timers of `shortest` milliseconds or more never end, so a toast stays however slow the machine is. Unlike a paused
 * clock, this lets animations and short waits go on. Call it before the page is opened.
 */
export function holdLongTimers(page: Page, shortest = 1000) {
  return page.addInitScript(shortest => {
    const DAY = 86_400_000
    window.setTimeout = new Proxy(window.setTimeout, {
      apply: (start, _, [run, delay = 0, ...values]) =>
        Reflect.apply(start, window, [run, delay < shortest ? delay : DAY, ...values]),
    })
  }, shortest)
}
