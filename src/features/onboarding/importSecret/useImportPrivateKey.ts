/*
 * Supplies the shared import hook with what is particular to a private key: the check, the import
 * and the step to report. A key that the wallet has already ends in the duplicate dialog instead
 * of an error message.
 */
import {messageOf} from '@/core/foundation/errors'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {cleanPrivateKey, importPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useDuplicateAddressModal} from '@/features/accounts/useDuplicateAddressModal'
import {type Design, openImportSuccess} from '../success/openImportSuccess'
import {useSecretImport} from './useSecretImport'

const type = KEYRING_TYPE.SimpleKeyring

/** Adds the address of a private key. */
export function useImportPrivateKey(design: Design) {
  const {showIfDuplicate} = useDuplicateAddressModal()

  function importSecret(key: string, visit: AbortSignal) {
    // Failures are handled in the second argument of then, so an error from opening the success
    // screen is not taken for a duplicate. A duplicate resolves to false, which leaves the text in
    // place. Once the screen is left no dialog opens and the error is passed on.
    return importPrivateKey(key).then(
      ([{address}]) => {
        openImportSuccess(design, {type, brandName: type, address}, visit)
        return true
      },
      error => (!visit.aborted && showIfDuplicate(error, type) ? false : Promise.reject(error)),
    )
  }

  return useSecretImport(design, {
    read: text => text,
    findProblem: findKeyProblem,
    importSecret,
    confirmStep: REPORT_TIMEOUT_ACTION_KEY.IMPORT_PRIVATE_KEY_CONFIRM,
  })
}

/** The import's own check, so that nobody is asked for a password for a key that is refused afterwards. */
function findKeyProblem(key: string): string | undefined {
  try {
    // Only whether this throws matters here; the cleaned key is not used.
    cleanPrivateKey(key)
    return undefined
  } catch (error) {
    return messageOf(error)
  }
}
