import {Keyboard} from 'react-native'
import {addWatchAddress} from '@/core/accounts/apisAddress'
import {useAddressEntry} from '@/core/accounts/names/useAddressEntry'
import {messageOf} from '@/core/foundation/errors'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useDuplicateAddressModal} from '@/features/accounts/useDuplicateAddressModal'
import {translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {type Design, openImportSuccess} from '../success/openImportSuccess'

const type = KEYRING_TYPE.WatchAddressKeyring

/** Adds an address that is only watched. */
export function useImportWatchAddress(design: Design) {
  const entry = useAddressEntry(design === 'classic' ? {quietMs: 0, confirmsName: false} : {})
  const {showIfDuplicate} = useDuplicateAddressModal()

  async function add(visit: AbortSignal) {
    const address = entry.confirm()
    if (!address) return
    Keyboard.dismiss()
    await addWatchAddress(address)
    const alias = design === '2024' ? ellipsisAddress(address) : undefined
    openImportSuccess(design, {type, brandName: type, address, alias}, visit)
  }

  const {run: confirm, isBusy} = useVisitAction(add, {
    onError(error) {
      if (!showIfDuplicate(error, type)) entry.fail(translateMessage(messageOf(error)))
    },
  })

  return {entry, canConfirm: entry.text !== '' && !entry.error, isBusy, confirm}
}
