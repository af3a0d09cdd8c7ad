import {spelling} from '@/core/keyring/vault/encryptor'
import type {TextKey, Translate} from '@/i18n'
import type {FormSchema} from '@/ui/forms/validateFormikSchema'

const MIN_LENGTH = 8

/** `tooShort` is the key of the text for a password under eight characters. */
export function checkPasswordField(
  password: string,
  t: Translate,
  tooShort: TextKey = 'page.createPassword.passwordMin',
) {
  if (!password) return t('page.createPassword.passwordRequired')
  return spelling(password).length < MIN_LENGTH ? t(tooShort) : undefined
}

interface NewPassword {
  password: string
  confirmPassword: string
  /** The terms are accepted. Its message is not shown. */
  checked: boolean
}

/** Rules for every form that takes a new password. The confirmation counts once the password is long enough. */
export function newPasswordSchema(t: Translate, tooShort?: TextKey) {
  return {
    password: password => checkPasswordField(password, t, tooShort),
    confirmPassword(confirmPassword, {password}) {
      if (checkPasswordField(password, t)) return undefined
      if (!confirmPassword) return t('page.createPassword.confirmRequired')
      return spelling(confirmPassword) === spelling(password) ? undefined : t('page.createPassword.confirmError')
    },
    checked: checked => (checked ? undefined : 'unchecked'),
  } satisfies FormSchema<NewPassword>
}
