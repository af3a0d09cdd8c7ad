import type {Locator, Page} from '@playwright/test'

type Name = string | RegExp

/** The button whose whole name this is. */
export const button = (within: Page | Locator, name: Name) => within.getByRole('button', {name, exact: true})

/** Leaves out its twins on the screens below the one in front. */
export const shownButton = (page: Page, name: Name) => button(page, name).visible()

export const sheetButton = (page: Page, name: Name) => button(page.getByRole('dialog'), name)
