/*
 * Deletes an account in two actions, a question and then the removal. The question finds out which
 * secret would go with the account and shows an authentication sheet to match. When that sheet
 * finishes, the removal takes the account away, leads to the entry for adding an address if the
 * wallet is now empty, and tells the caller. The secret found for the question is handed on to the
 * removal, so both rest on the same finding.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import {isWalletEmpty} from '@/core/accounts/apisAccount'
import {useRemoveAccount} from '@/core/accounts/list/useRemoveAccount'
import {secretDeletedWith} from '@/core/accounts/secretDeletedWith'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import type {Secret} from '@/core/keyring/accountKinds'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {AuthenticationPrompt} from '@/core/lock/AuthenticationPrompt'
import {throwErrorIfInvalidPwd} from '@/core/lock/apisLock'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {t} from '@/i18n'
import {lightHaptic} from '@/platform/haptics'
import {useAction} from '@/ui/hooks/useAction'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {useEnterPassphraseModal} from './useEnterPassphraseModal'

interface Deletion {
  account: KeyringAccount
  /** Only after the account was removed. */
  onFinished?: () => void
}

/**
 * The keys have to match the values of `Secret`, by which `promptFor` looks the title up.
 */
const SECRET_TITLES = {
  privateKey: 'page.addressDetail.delete-with-private-key',
  seedPhrase: 'page.addressDetail.delete-with-seed-phrase',
} as const

/** Gives the function that asks whether to delete an account, and deletes it. A toast tells of a failure. */
export function useDeleteAccountModal() {
  const removeAccount = useRemoveAccount()
  const enterPassphrase = useEnterPassphraseModal('address')

  const removal = useAction(async ({account, onFinished, secret}: Deletion & {secret: Secret | undefined}) => {
    lightHaptic()
    // Read before anything is awaited, so the redirect names the screen on which the removal
    // began.
    const screen = getLatestNavigationName()
    // The phrase's other addresses may have gone since the question, which then did not speak of the phrase.
    await removeAccount(account, {keepsPhrase: !secret})
    // Has to follow the removal: until then the last account still counts, and the wallet would
    // not be empty.
    if (await isWalletEmpty()) redirectToAddAddressEntry({action: 'resetTo', from: screen})
    // Not reached if a step above throws.
    onFinished?.()
  })

  const question = useAction(async (deletion: Deletion) => {
    const {account} = deletion
    lightHaptic()
    const secret = await secretDeletedWith(account)
    await AuthenticationModal.show({
      ...promptFor(secret),
      // The password is checked first, so a wrong one does not lead to the passphrase sheet.
      // `enterPassphrase` resolves without asking when no passphrase is needed or it is known
      // already. When the person gives up it rejects, and this handler with it.
      async validationHandler(password) {
        await throwErrorIfInvalidPwd(password)
        if (account.type === KEYRING_TYPE.HdKeyring) await enterPassphrase(account.address)
      },
      onFinished: () => void removal.run({...deletion, secret}),
    })
  })
  return question.run
}

/** What cannot be undone takes two ticks and the password. */
function promptFor(secret: Secret | undefined): AuthenticationPrompt {
  // No secret is lost here, as when other addresses of the same phrase remain, so a plain question
  // is enough.
  if (!secret) {
    const title = t('page.addressDetail.delete-address')
    return {title, description: t('page.addressDetail.delete-desc'), authType: ['none']}
  }
  return {
    title: t(SECRET_TITLES[secret]),
    description: t('page.addressDetail.delete-desc-needpassword'),
    checklist: [t('page.manageAddress.delete-checklist-1'), t('page.manageAddress.delete-checklist-2')],
    authType: ['biometrics', 'password'],
  }
}
