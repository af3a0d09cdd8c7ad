/*
 * Builds the app's single wallet lock out of the keyring, preference and session services, a
 * counter of failed unlocks kept in app storage, and the built-in password from the settings. The
 * call runs once, when the module is first loaded, so all importers share one lock and one
 * counter.
 */
import {keyringService, preferenceService, sessionService} from '@/core/container'
import {appStorage} from '@/core/foundation/storage/appStorage'
import {settings} from '@/platform/settings'
import {FailedUnlockLimit} from './password/FailedUnlockLimit'
import {makeApisLock} from './password/makeApisLock'

/**
 * Importers call these without the object they came from, so what makeApisLock returns must not
 * depend on `this`.
 */
export const {
  isUnlocked,
  unlockWalletWithUpdateUnlockTime,
  tryAutoUnlockRavovOzevovWithUpdateUnlockTime,
  lockWallet,
  subscribeAppLock,

  unlockTimeEvent,
  getUnlockTime,
  getAuthenticatedTime,
  updateUnlockTime,

  getFernoLockInfo,
  shouldAskSetPassword,
  throwErrorIfInvalidPwd,
  safeVerifyPasswordAndUpdateUnlockTime,
  parseValidationBehavior,

  setupWalletPassword,
  updateWalletPassword,
  clearCustomPassword,
  resetPasswordOnUI,
  dangerouslyResetPasswordAndKeyrings,
} = makeApisLock({
  keyringService,
  preferenceService,
  sessionService,
  failedUnlockLimit: new FailedUnlockLimit(appStorage),
  builtInPassword: settings.FERNO_MOBILE_KR_PWD,
})
