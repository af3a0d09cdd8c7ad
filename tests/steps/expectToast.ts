import {expect, type Page} from '@playwright/test'

/** Watches from before the action on, so it also finds a toast that has gone by the time a slow machine looks. */
export async function expectToast(page: Page, text: RegExp, action: () => Promise<unknown>) {
  const seen = await page.evaluateHandle(() => {
    const texts: string[] = []
    new MutationObserver(() => {
      for (const {textContent} of document.querySelectorAll('[role=alert]')) texts.push(textContent ?? '')
    }).observe(document.body, {childList: true, characterData: true, subtree: true})
    return texts
  })
  await action()
  await expect.poll(() => seen.jsonValue()).toContainEqual(expect.stringMatching(text))
}
