/*
 * Sets up the shared current-password form to remove the wallet's own password. The form passes
 * the typed password to `run`, which translates the result into the shape the form expects, and
 * `onDone` closes the sheet only after a run without an error.
 */
import {useTranslation} from 'react-i18next'
import {clearApplicationPassword} from '@/core/lock/apisKeychain'
import {useSheetModalsForManagingPassword} from '@/features/auth/managePasswordSheets'
import {useCurrentPasswordForm} from './useCurrentPasswordForm'

/** Back to a wallet without a password of its own. It keeps every address. */
export function useClearPasswordForm() {
  const {t} = useTranslation()
  const {toggleShowSheetModal} = useSheetModalsForManagingPassword()
  return useCurrentPasswordForm({
    texts: {busy: t('page.setting.clearPassword.busy'), done: t('page.setting.clearPassword.done')},
    async run(currentPassword) {
      const result = await clearApplicationPassword(currentPassword)
      return {error: result.clearCustomPasswordError, isCopyDeleted: result.clearGenericPasswordSuccess}
    },
    onDone: () => void toggleShowSheetModal('clearPasswordModalRef', false),
  })
}
