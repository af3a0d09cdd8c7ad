import type {Page} from '@playwright/test'

/** The vault is written twice: with the password, then with the wallet. Each time goes to two files. */
export async function breakStorageAfterPassword(page: Page) {
  const original = await page.evaluateHandle(() => {
    const {setItem} = Storage.prototype
    let writes = 0
    Storage.prototype.setItem = function (...entry) {
      if (++writes > 2) throw new Error('disk full')
      setItem.apply(this, entry)
    }
    return setItem
  })
  return () =>
    original.evaluate(setItem => {
      Storage.prototype.setItem = setItem
    })
}
