/*
 * Offers two rows that delete local data: the app's cache and the browser's data. Each press runs
 * an action that asks first, so a touch alone deletes nothing.
 */
import {useTranslation} from 'react-i18next'
import {clearBrowserData} from '@/core/browser/clearBrowserData'
import {useSQLiteStatics} from '@/core/settings/cacheFiles'
import {showAlert} from '@/platform/alerts'
import {osName} from '@/platform/os'
import {toast} from '@/ui/classic/toast'
import {useAction} from '@/ui/hooks/useAction'
import {Block, RightText} from '../Block'
import {RcClearPending} from '../settingsIcons'
import {useClearAppCache} from './useClearAppCache'

/**
 * Half a minute between two readings of the cache size.
 */
const SIZE_POLL_MS = 30_000

export function DataRows() {
  const {t} = useTranslation()
  const clearCache = useClearAppCache()
  const clearBrowser = useClearBrowserData()
  return (
    <>
      <Block.Item
        label={t('page.setting.appCache')}
        icon={RcClearPending}
        rightTextNode={osName() === 'android' && <AppCacheSizeText />}
        onPress={() => void clearCache.run()}
      />
      <Block.Item
        label={t('page.setting.clearBrowserData')}
        icon={RcClearPending}
        onPress={() => void clearBrowser.run()}
      />
    </>
  )
}

/**
 * It polls only while mounted, and it is mounted only on Android. Being separate, it also keeps a
 * new size from re-rendering both rows.
 */
function AppCacheSizeText() {
  const {semanticBytes} = useSQLiteStatics({enableAutoFetch: true, pollMs: SIZE_POLL_MS})
  return <RightText>{semanticBytes}</RightText>
}

function useClearBrowserData() {
  const {t} = useTranslation()
  return useAction(async () => {
    const isAgreed = await showAlert({
      title: t('page.settingModal.clearBrowserData.title'),
      message: t('page.settingModal.clearBrowserData.desc'),
      cancel: t('common.dialog.button.cancel'),
      confirm: t('page.settingModal.clearBrowserData.button'),
      isDestructive: true,
    })
    // Declining ends the action with nothing deleted and no toast. If the clearing throws, the
    // success toast is skipped as well.
    if (!isAgreed) return
    clearBrowserData()
    toast.success(t('page.settingModal.clearBrowserData.done'))
  })
}
