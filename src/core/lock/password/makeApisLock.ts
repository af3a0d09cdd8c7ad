import PQueue from 'p-queue'
import {BroadcastEvent} from '@/core/dapps/pageProtocol'
import type {SessionService} from '@/core/dapps/SessionService'
import {formatTimeReadable} from '@/core/foundation/format/time'
import type {KeyringService} from '@/core/keyring/KeyringService'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {FailedUnlockLimit} from './FailedUnlockLimit'
import {makePasswordChanges} from './makePasswordChanges'
import {makePasswordChecks, type PasswordChecks} from './makePasswordChecks'
import {makeUnlockTimes, type UnlockTimes} from './makeUnlockTimes'
import {type LockInfo, PasswordStatus} from './PasswordStatus'

interface LockServices {
  keyringService: KeyringService
  preferenceService: Pick<PreferenceService, 'initCurrentAccount'>
  sessionService: Pick<SessionService, 'broadcastEvent'>
  failedUnlockLimit: FailedUnlockLimit
  builtInPassword: string
}

/** All empty after a success. */
export interface UnlockResult {
  error: string
  /** Shown at the password field instead of the screen's own message. */
  formFieldError: string
  /** Shown in the toast instead of `error`. */
  toastError: string
}

/** The functions need no `this`: screens hand them on. */
export function makeApisLock(services: LockServices) {
  const {keyringService} = services
  const {recordAttempt, recordSuccess, ...times} = makeUnlockTimes()
  const {safeVerifyPassword, ...checks} = makePasswordChecks(services)
  const {unlock, openBuiltIn} = makeUnlock(services, checks, recordSuccess)

  /** The time of the attempt is recorded whatever becomes of it. */
  function makeLockApiWithUpdateUnlockTime<Args extends unknown[], Result>(operation: (...args: Args) => Result) {
    return (...args: Args): Result => {
      const result = operation(...args)
      recordAttempt()
      return result
    }
  }

  return {
    PasswordStatus,
    ...times,
    ...checks,
    ...makePasswordChanges(services, {...checks, safeVerifyPassword}),
    isUnlocked: () => keyringService.isUnlocked(),
    unlockWalletWithUpdateUnlockTime: makeLockApiWithUpdateUnlockTime(unlock),
    tryAutoUnlockRavovOzevovWithUpdateUnlockTime: makeLockApiWithUpdateUnlockTime(openBuiltIn),

    safeVerifyPasswordAndUpdateUnlockTime: makeLockApiWithUpdateUnlockTime(async (password: string) => {
      const check = await safeVerifyPassword(password)
      if (check.success) recordSuccess()
      return check
    }),

    /** Its callers lock only a wallet with a custom password: nobody could open another one. */
    async lockWallet() {
      await keyringService.setLocked()
      services.sessionService.broadcastEvent(BroadcastEvent.accountsChanged, [])
      services.sessionService.broadcastEvent(BroadcastEvent.lock)
    },

    async shouldAskSetPassword(): Promise<boolean> {
      const {isUseCustomPwd} = await checks.getFernoLockInfo()
      return !isUseCustomPwd || (await keyringService.getCountOfAccountsInKeyring()) === 0
    },

    /** Returns the function that removes the listener. */
    subscribeAppLock(listener: () => void): () => void {
      const tell = () => listener()
      keyringService.on('lock', tell)
      return () => void keyringService.off('lock', tell)
    },
  }
}

function makeUnlock(
  {keyringService, preferenceService, sessionService, failedUnlockLimit, builtInPassword}: LockServices,
  {getFernoLockInfo}: Pick<PasswordChecks, 'getFernoLockInfo'>,
  recordSuccess: UnlockTimes['recordSuccess'],
) {
  const attempts = new PQueue({concurrency: 1})

  async function attempt(password: string): Promise<UnlockResult> {
    const {reject, timeDiff} = failedUnlockLimit.shouldRejectUnlockDueToMultipleFailed()
    if (reject) return frozen(timeDiff)
    try {
      await keyringService.verifyPassword(password)
    } catch {
      failedUnlockLimit.checkMultipleFailed()
      return {error: t('page.unlock.password.error'), formFieldError: '', toastError: ''}
    }
    failedUnlockLimit.resetMultipleFailed()
    await keyringService.submitPassword(password)
    recordSuccess()
    void preferenceService.initCurrentAccount().catch(reportError)
    sessionService.broadcastEvent(BroadcastEvent.unlock)
    return {error: '', formFieldError: '', toastError: ''}
  }

  return {
    /** One at a time: each attempt must see the failures of those before it. */
    unlock: (password: string): Promise<UnlockResult> => attempts.add(() => attempt(password)),

    /** A wallet without a password of its own opens by itself when the app starts. */
    async openBuiltIn(): Promise<{lockInfo: LockInfo}> {
      if (!keyringService.isBooted()) await keyringService.boot(builtInPassword)
      const lockInfo = await getFernoLockInfo()
      if (lockInfo.isUseBuiltInPwd) {
        if (!keyringService.isUnlocked()) await keyringService.submitPassword(builtInPassword).catch(reportError)
        if (keyringService.isUnlocked()) recordSuccess()
      }
      return {lockInfo}
    },
  }
}

function frozen(timeLeft: number): UnlockResult {
  const seconds = Math.floor(timeLeft / 1000)
  return {
    error: t('page.unlock.password.error'),
    formFieldError: t('page.unlock.password.frozen'),
    toastError: t('page.unlock.password.frozenFor', {time: formatTimeReadable(seconds)}),
  }
}
