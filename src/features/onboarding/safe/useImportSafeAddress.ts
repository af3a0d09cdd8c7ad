import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {messageOf} from '@/core/foundation/errors'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {importGnosisAddress} from '@/core/safe/facade/safes'
import {useSafeLookUp} from '@/core/safe/hooks/useSafeLookUp'
import {useDuplicateAddressModal} from '@/features/accounts/useDuplicateAddressModal'
import {translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {type Design, openImportSuccess} from '../success/openImportSuccess'

const type = KEYRING_TYPE.GnosisKeyring

export type SafeImport = ReturnType<typeof useImportSafeAddress>

/** Adds a Safe, with the chains on which it was found. */
export function useImportSafeAddress(design: Design) {
  const {t} = useTranslation()
  // Absent until something has been entered. A failure belongs to its text, and goes with it.
  const [field, setField] = useState<{text: string; failure?: string}>()
  const address = field?.text ?? ''
  const {isAddress, chains, isLoading, error: lookUpError} = useSafeLookUp(address)
  const {showIfDuplicate} = useDuplicateAddressModal()

  async function add(visit: AbortSignal) {
    if (!chains) return
    Keyboard.dismiss()
    await importGnosisAddress(
      address,
      chains.map(({network}) => network),
    )
    const alias = design === '2024' ? ellipsisAddress(address) : undefined
    openImportSuccess(design, {type, brandName: type, address, alias, supportChainList: chains}, visit)
  }

  const {run: confirm} = useVisitAction(add, {
    onError(error) {
      if (showIfDuplicate(error, type)) return
      const failure = translateMessage(messageOf(error)) || t('page.importSafe.error.invalid')
      setField(now => (now?.text === address ? {...now, failure} : now))
    },
  })

  function findError() {
    if (!field) return undefined
    if (!isAddress) return t(address ? 'page.importSafe.error.invalid' : 'page.importSafe.error.required')
    return field.failure ?? (lookUpError && translateMessage(lookUpError.message))
  }

  const error = findError()
  const setAddress = (text: string) => setField({text})
  return {address, setAddress, chains, isLoading, error, canConfirm: chains !== undefined && !error, confirm}
}
