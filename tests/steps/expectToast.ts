import {expect, type Page} from '@playwright/test'

/**
 * Watches from before the action on, so it also finds a toast that has gone by the time a slow machine looks. A banner
 * that a screen shows for a moment has the role "status".
 */
export async function expectToast(
  page: Page,
  text: RegExp,
  action: () => Promise<unknown>,
  role: 'alert' | 'status' = 'alert',
) {
  const seen = await page.evaluateHandle(role => {
    const texts: string[] = []
    new MutationObserver(() => {
      for (const {textContent} of document.querySelectorAll(`[role=${role}]`)) texts.push(textContent ?? '')
    }).observe(document.body, {childList: true, characterData: true, subtree: true})
    return texts
  }, role)
  await action()
  await expect.poll(() => seen.jsonValue()).toContainEqual(expect.stringMatching(text))
}
