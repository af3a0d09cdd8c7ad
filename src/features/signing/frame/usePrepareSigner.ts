import type {KeyringAccount} from '@/core/accounts/Account'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useCommonPopupView} from '@/core/signing/approval/useCommonPopupView'
import {PassphraseNotGiven, useEnterPassphraseModal} from '@/features/accounts/useEnterPassphraseModal'

/** Gives the first step of every submit. It asks for the passphrase where one is needed, and tells whether to go on. */
export function usePrepareSigner(account: KeyringAccount) {
  const {activeApprovalPopup} = useCommonPopupView()
  const enterPassphrase = useEnterPassphraseModal('address')
  return async (): Promise<boolean> => {
    if (activeApprovalPopup()) return false
    if (account.type !== KEYRING_TYPE.HdKeyring) return true
    return enterPassphrase(account.address).then(
      () => true,
      error => (error instanceof PassphraseNotGiven ? false : Promise.reject(error)),
    )
  }
}
