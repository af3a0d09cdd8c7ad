import {useQuery} from '@tanstack/react-query'
import {useId, useState} from 'react'
import type {ImportSuccessParams} from '@/core/accounts/ImportSuccessParams'
import {isSameAddress} from '@/core/foundation/format/address'
import {sleep} from '@/core/foundation/sleep'
import type {AddressSource} from '@/core/importMore/AddressSource'
import {MAX_ACCOUNT_COUNT} from '@/core/importMore/importSetting'
import {useAddressWindow} from '@/core/importMore/useAddressWindow'
import type {IndexedAddress} from '@/core/keyring/Keyring'
import {t} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {toastAddedLate} from '../toastAddedLate'
import {useImportingToast} from '../useImportingToast'

export interface AddressChoice extends IndexedAddress {
  /** The wallet has it already. */
  isImported: boolean
  isSelected: boolean
}

interface ImportMoreOptions {
  onImported: (added: ImportSuccessParams) => void
  /** After an import, whether it succeeded or not. */
  onEnd?: () => void
}

/** Listing, picking and importing further addresses of a keyring, for the classic screen and the 2024 sheet. */
export function useImportMoreAddress(source: AddressSource, {onImported, onEnd}: ImportMoreOptions) {
  const {setting, rows, isListing} = useAddressWindow(source, error => toast.show(source.describeFailure(error)))
  const [selection, setSelection] = useSelectionOn(setting.hdPath)
  // Read when the first rows are there, which shows that the keyring answers.
  const current = useQuery({
    queryKey: ['importedAddresses', useId()],
    queryFn: () => source.getCurrentAccounts(),
    enabled: rows.length > 0,
    retry: true,
  })

  async function importSelection(visit: AbortSignal) {
    // The busy state is drawn before the keys are derived.
    await sleep(0)
    const added = await source.importAddresses(selection, setting.hdPath, visit)
    if (visit.aborted) return added.length ? toastAddedLate(added) : undefined
    setSelection([])
    void current.refetch()
    onImported({type: source.type, brandName: source.brandName, address: added})
  }

  const {run: importSelected, isBusy: isImporting} = useVisitAction(visit => importSelection(visit).finally(onEnd), {
    whileBusy: useImportingToast(),
  })

  function toggle({address, index, isImported, isSelected}: AddressChoice) {
    if (isImporting) return
    if (isImported) toast.success(t('page.newAddress.ledger.imported'))
    else if (isSelected) setSelection(selection.filter(other => !isSameAddress(other.address, address)))
    else if (selection.length >= MAX_ACCOUNT_COUNT) toast.info(t('page.newAddress.seedPhrase.maxAccountCount'))
    else setSelection([...selection, {address, index}])
  }

  return {
    choices: rows.map(
      (row): AddressChoice => ({
        ...row,
        isImported: current.data?.some(address => isSameAddress(address, row.address)) ?? false,
        isSelected: selection.some(({address}) => isSameAddress(address, row.address)),
      }),
    ),
    isListing,
    selectedCount: selection.length,
    toggle,
    isImporting,
    importSelected,
  }
}

/** Addresses are imported by their index, and on another path the same index is another address. */
function useSelectionOn(hdPath: string) {
  const [selection, setSelection] = useState<readonly IndexedAddress[]>([])
  const [pickedOn, setPickedOn] = useState(hdPath)
  if (pickedOn !== hdPath) {
    setPickedOn(hdPath)
    setSelection([])
  }
  return [selection, setSelection] as const
}
