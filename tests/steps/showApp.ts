import type {Page} from '@playwright/test'

/** Puts the phone away, or takes it up again. */
export function showApp(page: Page, visibility: 'hidden' | 'visible') {
  return page.evaluate(value => {
    Object.defineProperty(document, 'visibilityState', {value, configurable: true})
    document.dispatchEvent(new Event('visibilitychange'))
  }, visibility)
}
