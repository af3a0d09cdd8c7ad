import type {Locator} from '@playwright/test'

/** A little more than the time in which the app takes a second sheet for a double tap, and does not open it. */
const DOUBLE_TAP_MS = 250

/**
 * Call it before a press that opens a sheet from a sheet that has only just opened: a test can be quicker than any
 * person. The time counts from when `inFirstSheet` is there, so a slow machine only waits longer.
 */
export async function outlastDoubleTap(inFirstSheet: Locator) {
  await inFirstSheet.waitFor()
  await inFirstSheet.page().waitForTimeout(DOUBLE_TAP_MS)
}
