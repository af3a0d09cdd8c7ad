import type {Page} from '@playwright/test'

const STEP = 200

/** Scrolls a list a step in each frame. With `looks` it counts the frames that would show a place without a row. */
export function scrollList(page: Page, options: {testId: string; looks: boolean; frames: number}) {
  return page.evaluate(
    async ({testId, step, looks, frames}) => {
      const rows = `[data-testid=${testId}]`
      const row = document.querySelector(rows)
      let list = row?.parentElement
      while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement
      if (!row || !list) throw new Error('There is no list')

      const seen = {blankFrames: 0, mostRows: 0, rowHeight: row.getBoundingClientRect().height}
      for (let frame = 0; frame < frames; frame++) {
        // The list ends in some empty room.
        if (list.scrollTop + list.clientHeight + 2 * step >= list.scrollHeight) break
        await new Promise(requestAnimationFrame)
        list.scrollTop += step
        if (!looks) continue
        const places = [5, innerHeight / 2, innerHeight - 5]
        if (!places.every(y => document.elementFromPoint(100, y)?.closest(rows))) seen.blankFrames++
        seen.mostRows = Math.max(seen.mostRows, document.querySelectorAll(rows).length)
      }
      return seen
    },
    {step: STEP, ...options},
  )
}
