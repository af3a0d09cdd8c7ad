import type {KeyringService} from '@/core/keyring/KeyringService'
import {type TextKey, t, translateMessage} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {PasswordChecks} from './makePasswordChecks'

interface PasswordChangeServices {
  keyringService: Pick<
    KeyringService,
    | 'isUnlocked'
    | 'getCountOfAccountsInKeyring'
    | 'updatePassword'
    | 'resetPassword'
    | 'dangerouslyResetPasswordAndKeyrings'
  >
  builtInPassword: string
}

/** Empty after a success, else the text to show. */
export interface PasswordChangeResult {
  error: string
}

const BUILT_IN_REFUSED: TextKey = 'page.createPassword.refused'
const SET_FAILED: TextKey = 'page.createPassword.setFailed'

/** While the wallet is locked nothing changes, and no password is tried: that would be a guess nobody counts. */
export function makePasswordChanges(
  {keyringService, builtInPassword}: PasswordChangeServices,
  {getFernoLockInfo, safeVerifyPassword}: Pick<PasswordChecks, 'getFernoLockInfo' | 'safeVerifyPassword'>,
) {
  /** Tells what went wrong in the words of the caller; the reason goes to the crash reports. */
  async function attempt(change: () => Promise<void>, failure: string): Promise<PasswordChangeResult> {
    try {
      await change()
      return {error: ''}
    } catch (error) {
      reportError(error)
      return {error: failure}
    }
  }

  async function setupWalletPassword(newPassword: string): Promise<PasswordChangeResult> {
    if (newPassword === builtInPassword) return {error: t(BUILT_IN_REFUSED)}
    if (!newPassword) return {error: t('page.createPassword.empty')}
    if (!keyringService.isUnlocked()) return {error: t(SET_FAILED)}
    if (!(await getFernoLockInfo()).isUseBuiltInPwd) return {error: t('page.createPassword.currentIncorrect')}
    try {
      await keyringService.updatePassword(builtInPassword, newPassword)
      return {error: ''}
    } catch (error) {
      return {error: (error instanceof Error && translateMessage(error.message)) || t(SET_FAILED)}
    }
  }

  async function replacePassword(current: string, next: string, failure: string): Promise<PasswordChangeResult> {
    if (!keyringService.isUnlocked()) return {error: failure}
    if (!(await safeVerifyPassword(current)).success) return {error: t('page.createPassword.currentIncorrect')}
    return attempt(() => keyringService.updatePassword(current, next), failure)
  }

  async function setFirstPassword(password: string) {
    if (!keyringService.isUnlocked()) throw new Error('The wallet is locked')
    if ((await keyringService.getCountOfAccountsInKeyring()) === 0) return keyringService.resetPassword(password)
    const {error} = await setupWalletPassword(password)
    // An earlier attempt has set it when only what came after it failed, such as an upload.
    if (error && !(await safeVerifyPassword(password)).success) throw new Error(error)
  }

  return {
    /** From the built-in password to the person's own. */
    setupWalletPassword,

    async updateWalletPassword(current: string, next: string): Promise<PasswordChangeResult> {
      if (next === builtInPassword) return {error: t(BUILT_IN_REFUSED)}
      return replacePassword(current, next, t(SET_FAILED))
    },

    /** Back to the built-in password. */
    async clearCustomPassword(current: string): Promise<PasswordChangeResult> {
      if (current === builtInPassword) return {error: t(BUILT_IN_REFUSED)}
      return replacePassword(current, builtInPassword, t('page.setting.clearPassword.failed'))
    },

    /** The first password of a new or importing user. In a wallet without accounts it replaces any other. */
    async resetPasswordOnUI(password: string): Promise<PasswordChangeResult> {
      if (password === builtInPassword) return {error: t(BUILT_IN_REFUSED)}
      return attempt(() => setFirstPassword(password), t('page.createPassword.resetFailed'))
    },

    /** Deletes every key. */
    dangerouslyResetPasswordAndKeyrings(current: string, next: string): Promise<PasswordChangeResult> {
      return attempt(
        () => keyringService.dangerouslyResetPasswordAndKeyrings(current, next),
        'Failed to reset password an clear keyrings',
      )
    },
  }
}
