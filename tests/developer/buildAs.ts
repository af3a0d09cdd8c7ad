import type {Page} from '@playwright/test'
import type {Settings} from '../../scripts/settings'

export {INTERNAL_BUILD} from '../../scripts/localSettings'

export const PUBLIC_BUILD = {FERNO_NON_PUBLIC: 'false', FERNO_BUILD_CHANNEL: 'selfhost'}

/** From the next start on the app is another build, over the same stored data. */
export function buildAs(page: Page, flags: Partial<Settings>) {
  return page.route('**/settings.js', async route => {
    const served = await (await route.fetch()).text()
    const body = `${served}\nObject.assign(globalThis.fernoSettings, ${JSON.stringify(flags)})`
    await route.fulfill({contentType: 'text/javascript', body})
  })
}
