import type {Page} from '@playwright/test'

const DAY = 86_400_000

/**
 * Timers of `shortest` milliseconds or more never end, so a toast stays however slow the machine is. Unlike a paused
 * clock, this lets animations and short waits go on, and also timers longer than `longest`. Call it before the page is
 * opened.
 */
export function holdLongTimers(page: Page, shortest = 1000, longest = DAY) {
  return page.addInitScript(
    ({shortest, longest, DAY}) => {
      const isHeld = (delay: number) => delay >= shortest && delay <= longest
      window.setTimeout = new Proxy(window.setTimeout, {
        apply: (start, _, [run, delay = 0, ...values]) =>
          Reflect.apply(start, window, [run, isHeld(delay) ? DAY : delay, ...values]),
      })
    },
    {shortest, longest, DAY},
  )
}
