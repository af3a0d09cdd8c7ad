/*
 * Sets up the shared current-password form to wipe the password and the keyrings. After a success
 * the sheet is closed first, and then the navigation is reset to the entry for adding an address.
 */
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {resetGenericPassword} from '@/core/lock/apisKeychain'
import {dangerouslyResetPasswordAndKeyrings} from '@/core/lock/apisLock'
import {useSheetModalsForManagingPassword} from '@/features/auth/managePasswordSheets'
import {settings} from '@/platform/settings'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {useCurrentPasswordForm} from './useCurrentPasswordForm'

/** The sheet has closed by then. */
const LEAVE_DELAY = 250

/** Deletes every key and starts anew. */
export function useResetPasswordAndKeyringsForm() {
  const {toggleShowSheetModal} = useSheetModalsForManagingPassword()
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  return useCurrentPasswordForm({
    texts: {busy: 'Reseting password and keyrings', done: 'Reset Successfully'},
    async run(currentPassword) {
      // Both deletions start together. A failed keychain deletion becomes `false` instead of a
      // rejection, which would otherwise make `Promise.all` drop the vault's result.
      const [{error}, isCopyDeleted] = await Promise.all([
        dangerouslyResetPasswordAndKeyrings(currentPassword, settings.FERNO_MOBILE_KR_PWD),
        resetGenericPassword().then(
          () => true,
          () => false,
        ),
      ])
      // Runs after a reported error too, and the form does not wait for it.
      void fetchAccounts()
      return {error, isCopyDeleted}
    },
    onDone() {
      void toggleShowSheetModal('resetPasswordAndKeyringModalRef', false)
      setTimeout(() => redirectToAddAddressEntry({action: 'resetTo'}), LEAVE_DELAY)
    },
  })
}
