import type {Page} from '@playwright/test'
import {holdLongTimers} from './holdLongTimers'

const PATIENCE_MS = 2000

/**
 * The app looks for two seconds whether a recipient was ever paid, and then warns of nothing. A busy machine needs
 * longer to find out. Call it before the page is opened.
 */
export const holdRecipientCheck = (page: Page) => holdLongTimers(page, PATIENCE_MS, PATIENCE_MS)
