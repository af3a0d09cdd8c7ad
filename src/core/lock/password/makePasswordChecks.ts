/*
 * Tests passwords against the keyring, and from that tells whether the wallet still opens with the
 * built-in one. One wrapper turns a rejected verification into a result; the others read that
 * result as a status or throw it again as a translated error. The status lives in the closure, so
 * the callers of one instance share it.
 */
import {messageOf} from '@/core/foundation/errors'
import type {KeyringService} from '@/core/keyring/KeyringService'
import {t} from '@/i18n'
import {type LockInfo, makeLockInfo, PasswordStatus} from './PasswordStatus'

interface PasswordCheckServices {
  keyringService: Pick<KeyringService, 'verifyPassword' | 'store'>
  builtInPassword: string
}

type PasswordCheck = {success: true; error: null} | {success: false; error: string}

export type ValidationHandler = (password: string) => Promise<void>

export function makePasswordChecks({keyringService, builtInPassword}: PasswordCheckServices) {
  // Holds the promise and not its result, so callers that come while the hash still runs share one
  // try. An absent proof is remembered as well, under undefined.
  let known: {proof?: string; status: Promise<PasswordStatus>} | undefined

  async function safeVerifyPassword(password: string): Promise<PasswordCheck> {
    try {
      await keyringService.verifyPassword(password)
      return {success: true, error: null}
    } catch (error) {
      return {success: false, error: messageOf(error)}
    }
  }

  async function tryBuiltInPassword(): Promise<PasswordStatus> {
    const {success} = await safeVerifyPassword(builtInPassword)
    return success ? PasswordStatus.UseBuiltIn : PasswordStatus.Custom
  }

  /** A try costs a slow hash, so the answer is kept until the stored proof of the password changes. */
  async function findStatus(): Promise<PasswordStatus> {
    const proof = keyringService.store.getState().booted
    if (!known || known.proof !== proof) known = {proof, status: tryBuiltInPassword()}
    const status = await known.status
    // The password may change during the await. An answer that belongs to the older proof is
    // dropped, and the search starts again with the present one.
    return keyringService.store.getState().booted === proof ? status : findStatus()
  }

  async function throwErrorIfInvalidPwd(password: string) {
    const {success} = await safeVerifyPassword(password)
    if (!success) throw new Error(t('page.unlock.password.error'))
  }

  return {
    safeVerifyPassword,
    throwErrorIfInvalidPwd,

    async getFernoLockInfo(): Promise<LockInfo> {
      return makeLockInfo(await findStatus())
    },

    /** What an authentication sheet does where its caller said nothing. */
    parseValidationBehavior<Result = void>({
      validationHandler = throwErrorIfInvalidPwd,
      onFinished = () => {},
    }: {
      validationHandler?: ValidationHandler
      onFinished?: (result: Result) => void
    } = {}) {
      return {validationHandler, onFinished}
    },
  }
}

export type PasswordChecks = ReturnType<typeof makePasswordChecks>
