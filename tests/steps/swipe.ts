import type {Page} from '@playwright/test'

type Spot = [x: number, y: number]

const STEPS = 10

/** Moves a finger over the screen. The browser treats that differently from a mouse. */
export async function swipe(page: Page, [x, y]: Spot, [toX, toY]: Spot) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', step: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{x: x + ((toX - x) * step) / STEPS, y: y + ((toY - y) * step) / STEPS}],
    })
  // Sent together: a pause on a busy machine would count as a finger that rests.
  await Promise.all([touch('touchStart', 0), touch('touchMove', 1)])
  for (let step = 2; step <= STEPS; step++) await touch('touchMove', step)
  await session.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
  await session.detach()
}
