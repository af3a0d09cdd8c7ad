/*
 * Provides the action that empties the app's database cache after a confirmation. The system is
 * read once and decides both the label of the button and the ending: leaving the app, or a closing
 * message.
 */
import {useTranslation} from 'react-i18next'
import {abortAllSyncTasks} from '@/core/database/batchSave'
import {clearAppDataSource} from '@/core/database/dataSource'
import {useHistoryTokenDict} from '@/core/history/useHistoryTokenDict'
import {showAlert} from '@/platform/alerts'
import {reportError} from '@/platform/crashReports'
import {exitApp} from '@/platform/exit'
import {osName} from '@/platform/os'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'

/** Asks, and empties the cache. On Android the app ends with that; iOS lets no app end itself. */
export function useClearAppCache() {
  const {t} = useTranslation()
  const {resetUpdateHistoryTime} = useHistoryTokenDict()

  async function askAndClear() {
    const quits = osName() === 'android'
    const isAgreed = await showAlert({
      title: t('page.settingModal.clearAppCache.title'),
      message: t('page.settingModal.clearAppCache.clearAppCacheDesc'),
      cancel: t('common.dialog.button.cancel'),
      confirm: t(`page.settingModal.clearAppCache.button.${quits ? 'clear_and_quit' : 'clear'}`),
      isDestructive: true,
    })
    if (!isAgreed) return
    resetUpdateHistoryTime()
    // Sync tasks are stopped before the data goes, so that a running one doesn't write into the
    // source while it is being emptied.
    abortAllSyncTasks()
    await clearAppDataSource()
    // Reached only if clearing succeeded. A rejection goes to `onError` instead, and the app stays
    // open with an error toast.
    if (quits) return exitApp()
    await showAlert({
      title: t('page.settingModal.clearAppCache.iOSToastTitle'),
      message: t('page.settingModal.clearAppCache.iOSToastDesc'),
      confirm: t('global.ok'),
    })
  }

  return useAction(askAndClear, {
    onError(error) {
      reportError(error)
      toast.error(t('page.settingModal.clearAppCache.failed'))
    },
  })
}
