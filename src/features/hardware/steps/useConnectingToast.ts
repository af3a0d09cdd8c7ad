import {useEffect} from 'react'
import {t} from '@/i18n'
import {toastIndicator} from '@/ui/toast/toast'

/** Shows "Connecting" for as long as `isShown` is true, and no longer than its sheet. */
export function useConnectingToast(isShown: boolean) {
  useEffect(() => (isShown ? toastIndicator(t('page.setting.upgrade.connecting')) : undefined), [isShown])
}
