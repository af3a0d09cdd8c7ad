import type {Page} from '@playwright/test'

/** A password's slow hash takes as long as the test wants: the next one begins only when the given function is called. */
export async function holdNextHash(page: Page) {
  const held = await page.evaluateHandle(() => {
    const {deriveKey} = SubtleCrypto.prototype
    const released = Promise.withResolvers<void>()
    const ended = Promise.withResolvers<unknown>()
    SubtleCrypto.prototype.deriveKey = async function (...derivation) {
      SubtleCrypto.prototype.deriveKey = deriveKey
      await released.promise
      const key = deriveKey.apply(this, derivation)
      ended.resolve(key)
      return key
    }
    return {released, ended}
  })
  return () =>
    held.evaluate(async ({released, ended}) => {
      released.resolve()
      await ended.promise
    })
}
