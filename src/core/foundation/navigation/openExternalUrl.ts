import {t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {canOpenUrl, openUrl} from '@/platform/links'

/** Hands the address to the system, and tells the person when no app takes it. */
export async function openExternalUrl(url: string): Promise<{couldOpen: boolean; maybeOpened: boolean}> {
  const couldOpen = await canOpenUrl(url)
  try {
    await openUrl(url)
    return {couldOpen, maybeOpened: true}
  } catch {
    const title = t(couldOpen ? 'page.browser.links.cannotOpen' : 'page.browser.links.noApp', {url})
    void showAlert({title, confirm: t('global.ok')})
    return {couldOpen, maybeOpened: false}
  }
}
