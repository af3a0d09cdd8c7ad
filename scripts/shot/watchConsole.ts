import type {Page} from '@playwright/test'

/** Said about the way in which shots run, not about the screen. */
const NOISE = /expo-dev-plugins|initialize devtools client|Reduced motion setting|can escape its sandboxing/
/** React begins its reports with a format. */
const PLACEHOLDERS = /^(%[os]\s*)+/

/** Collects the page's errors and warnings, each once. */
export function watchConsole(page: Page): Set<string> {
  const lines = new Set<string>()
  const note = (kind: string, text: string) => lines.add(`${kind}: ${text.split('\n').slice(0, 8).join('\n    ')}`)
  page.on('pageerror', error => note('uncaught', error.stack || error.message))
  page.on('console', message => {
    if (NOISE.test(message.text())) return
    // The browser's own line about a failed request does not say which one it was.
    const isAboutRequest = message.text().startsWith('Failed to load resource')
    if (isAboutRequest) note('request', `${message.location().url.split('?')[0]} ${message.text()}`)
    else if (['error', 'warning'].includes(message.type()))
      note(message.type(), message.text().replace(PLACEHOLDERS, ''))
  })
  return lines
}
