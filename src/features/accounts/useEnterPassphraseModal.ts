import {keyringService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import {
  checkPassphraseBelongToMnemonic,
  getMnemonicKeyringIfNeedPassphrase,
  getMnemonicKeyringPassphrase,
  type LookupKind,
} from '@/core/keyring/apis/apiMnemonic'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {t, translateMessage} from '@/i18n'
import {toast} from '@/ui/toast/toast'

/** The person closed the sheet, or the wallet was locked. */
export class PassphraseNotGiven extends Error {
  constructor() {
    super(t('page.manageAddress.enterThePassphrase'))
  }
}

/** For an action that asks for the passphrase: closing that sheet is no failure to tell of. */
export function toastUnlessGivenUp(error: unknown) {
  if (!(error instanceof PassphraseNotGiven)) toast.error(translateMessage(messageOf(error)))
}

/**
 * Gives the function to await before a seed phrase signs or derives. That one resolves to the passphrase, which is
 * empty where there is none, and asks for it once after each unlock. It may reject with `PassphraseNotGiven`.
 */
export function useEnterPassphraseModal(kind: LookupKind) {
  return async (identifier?: string): Promise<string> => {
    if (!identifier) return ''
    const isNeeded = await getMnemonicKeyringIfNeedPassphrase(kind, identifier)
    const known = await getMnemonicKeyringPassphrase(kind, identifier)
    return isNeeded && !known ? askForPassphrase(kind, identifier) : known
  }
}

function askForPassphrase(kind: LookupKind, identifier: string): Promise<string> {
  return new Promise((resolve, reject) => {
    function giveUp() {
      keyringService.off('lock', giveUp)
      reject(new PassphraseNotGiven())
    }
    // The lock removes the sheet without a word.
    keyringService.on('lock', giveUp)

    void AuthenticationModal.show({
      title: t('page.manageAddress.enterPassphraseTitle'),
      placeholder: t('page.manageAddress.enterThePassphrase'),
      asksOtherSecret: true,
      async validationHandler(passphrase) {
        const isRight = await checkPassphraseBelongToMnemonic(kind, identifier, passphrase)
        if (!isRight) throw new Error(t('page.manageAddress.passphraseError'))
      },
      onFinished({getValidatedPassword}) {
        keyringService.off('lock', giveUp)
        resolve(getValidatedPassword())
      },
      onCancel: giveUp,
      bottomSheetModalProps: {enableDynamicSizing: true, onDismiss: giveUp},
    })
  })
}
