import {useTranslation} from 'react-i18next'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'

/** Title of a password sheet. A wallet without a password has no field there, and is only asked to confirm the deed. */
export function usePasswordTitle(deed: string): string {
  const {t} = useTranslation()
  const {isUseBuiltinPwd} = usePasswordStatus()
  return isUseBuiltinPwd ? deed : t('page.whitelist.confirmPassword')
}
