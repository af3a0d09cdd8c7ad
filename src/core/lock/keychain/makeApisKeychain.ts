import {toError} from '@/core/foundation/errors'
import type {Encryptor} from '@/core/keyring/vault/encryptor'
import {t} from '@/i18n'
import type {KeyValueFile} from '@/platform/files'
import {
  deleteKeychainItem,
  type KeychainAccess,
  type KeychainItem,
  readKeychainItem,
  storeKeychainItem,
  supportedBiometryType,
} from '@/platform/keychain'
import type {makeApisLock} from '../password/makeApisLock'
import {KEYCHAIN_AUTH_TYPES, RequestGenericPurpose} from './keychainTypes'
import {parseKeychainError} from './parseKeychainError'
import {SKCls} from './SKCls'

const SERVICE = 'app.ferno.password'
const USERNAME = 'ravovozevov-user'
const TYPE_KEY = 'KEYCHAIN_AUTH_TYPES'

const ACCESS: Partial<Record<number, KeychainAccess>> = {
  [KEYCHAIN_AUTH_TYPES.BIOMETRICS]: 'biometrics',
  [KEYCHAIN_AUTH_TYPES.PASSCODE]: 'passcode',
  [KEYCHAIN_AUTH_TYPES.REMEMBER_ME]: 'none',
}

export interface GenericPasswordResult extends Omit<KeychainItem, 'password'> {
  actionSuccess?: boolean
}

interface RequestOptions {
  purpose?: RequestGenericPurpose
  /** Gets the password, for DECRYPT_PWD. When it throws, the request fails. */
  onPlainPassword?: (password: string) => unknown
}

interface KeychainServices {
  appEncryptor: Pick<Encryptor, 'encrypt' | 'decrypt'>
  apisLock: Pick<
    ReturnType<typeof makeApisLock>,
    'clearCustomPassword' | 'safeVerifyPasswordAndUpdateUnlockTime' | 'updateUnlockTime'
  >
  /** Remembers how the copy is protected. */
  file: Pick<KeyValueFile, 'getNumber' | 'set'>
}

/** A copy of the password in the system's keychain, which hands it out after a biometric check. */
export function makeApisKeychain({appEncryptor, apisLock, file}: KeychainServices) {
  const {makeSecureKeyChainInstance, instance, lacksSalt} = makeInstance(appEncryptor)

  const getAuthenticationType = () => file.getNumber(TYPE_KEY) || KEYCHAIN_AUTH_TYPES.APPLICATION_PASSWORD

  async function setGenericPassword(
    password: string,
    type = KEYCHAIN_AUTH_TYPES.BIOMETRICS,
  ): Promise<boolean | undefined> {
    // Storing may take a question that is never answered. No copy of an older password may outlast it.
    const isDeleted = await resetGenericPassword()
    const access = ACCESS[type]
    if (!access) return isDeleted
    const secret = await (await instance()).encryptPassword(password)
    await storeKeychainItem({service: SERVICE, username: USERNAME, password: secret, access, prompt: promptTexts()})
    file.set(TYPE_KEY, type)
  }

  /** Whether there was a copy. There is none afterwards. */
  async function resetGenericPassword(): Promise<boolean> {
    const isDeleted = await deleteKeychainItem(SERVICE)
    file.set(TYPE_KEY, KEYCHAIN_AUTH_TYPES.APPLICATION_PASSWORD)
    return isDeleted
  }

  async function serve(password: string, {purpose, onPlainPassword}: RequestOptions): Promise<boolean> {
    if (purpose === RequestGenericPurpose.VERIFY) {
      return (await apisLock.safeVerifyPasswordAndUpdateUnlockTime(password)).success
    }
    try {
      await onPlainPassword?.(password)
    } catch (error) {
      throw toError(error)
    }
    await apisLock.updateUnlockTime()
    return true
  }

  /** Null when there is no copy. A refused or failed question rejects: see `parseKeychainError`. */
  async function requestGenericPassword({
    purpose = RequestGenericPurpose.VERIFY,
    onPlainPassword,
  }: RequestOptions = {}): Promise<GenericPasswordResult | null> {
    const encryptor = await instance()
    const access = ACCESS[getAuthenticationType()]
    const stored = access && (await readKeychainItem(SERVICE, access, promptTexts()))
    if (!stored) {
      // The phone gives the copy up when a face or a finger is added. Left on, biometrics would fail at every unlock.
      await resetGenericPassword()
      return null
    }
    const {password: secret, ...item} = stored
    if (!secret) return item
    const {password} = await encryptor.decryptPassword(secret)
    return {...item, actionSuccess: await serve(password, {purpose, onPlainPassword})}
  }

  /** Back to the built-in password. The copy goes in any case. */
  async function clearApplicationPassword(currentPassword: string) {
    const [cleared, deleted] = await Promise.allSettled([
      apisLock.clearCustomPassword(currentPassword),
      resetGenericPassword(),
    ])
    return {
      clearCustomPasswordError:
        cleared.status === 'fulfilled' ? cleared.value.error : t('page.setting.clearPassword.customFailed'),
      clearGenericPasswordSuccess: deleted.status === 'fulfilled',
    }
  }

  return {
    KEYCHAIN_AUTH_TYPES,
    RequestGenericPurpose,
    makeSecureKeyChainInstance,
    setGenericPassword,
    requestGenericPassword,
    resetGenericPassword,
    clearApplicationPassword,
    parseKeychainError,
    getSupportedBiometryType: async () => (lacksSalt() ? null : supportedBiometryType()),
    isAuthenticatedByBiometrics: () => !lacksSalt() && getAuthenticationType() === KEYCHAIN_AUTH_TYPES.BIOMETRICS,
  }
}

export type ApisKeychain = ReturnType<typeof makeApisKeychain>

/** The start of the app brings the salt, or says that there is none. Whoever needs the encryptor earlier waits. */
function makeInstance(encryptor: KeychainServices['appEncryptor']) {
  let made: SKCls | null | undefined
  let provide: (instance: SKCls | null) => void
  const provided = new Promise<SKCls | null>(resolve => {
    provide = resolve
  })
  return {
    lacksSalt: () => made === null,
    async instance(): Promise<SKCls> {
      const instance = await provided
      if (!instance) throw new Error(t('page.createPassword.keychainUnavailable'))
      return instance
    },
    /** Only the first call counts. Without a salt biometrics are off for this run; the stored copy stays for the next. */
    makeSecureKeyChainInstance({salt}: {salt: string | null}): SKCls | null {
      if (made === undefined) made = salt === null ? null : new SKCls({salt, encryptor})
      provide(made)
      return made
    },
  }
}

function promptTexts() {
  return {
    title: t('native.authentication.auth_prompt_title'),
    description: t('native.authentication.auth_prompt_desc'),
    cancel: t('native.authentication.auth_prompt_cancel'),
  }
}
