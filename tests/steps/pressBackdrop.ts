import type {Page} from '@playwright/test'

/**
 * Presses beside the topmost sheet, `y` points from the top. A bare click would be lost while the sheet still rises:
 * this one waits until the backdrop takes it.
 */
export function pressBackdrop(page: Page, y = 10): Promise<void> {
  return page
    .getByRole('button', {name: 'Bottom sheet backdrop'})
    .last()
    .click({position: {x: 195, y}})
}
