import type {ImportSuccessParams} from '@/core/accounts/ImportSuccessParams'
import {navigate, replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {secretHolder} from '@/core/keyring/secretHolder'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'

export type Design = 'classic' | '2024'

/** Whether the person has left the import. */
type Visit = Pick<AbortSignal, 'aborted'>

/**
 * The classic success screen lies on top of the import. Nothing lies behind that of the 2024 design. Whoever has left
 * the import is told by a toast.
 */
export function openImportSuccess(design: Design, params: ImportSuccessParams, visit: Visit) {
  if (visit.aborted) {
    secretHolder.drop(params.secret)
    toastAddedLate([params.address].flat())
  } else if (design === 'classic') navigate(RootNames.StackAddress, {screen: RootNames.ImportSuccess, params})
  else replaceToFirst(RootNames.StackAddress, {screen: RootNames.ImportSuccess2024, params})
}

interface CreatedAddress extends Pick<ImportSuccessParams, 'isFirstImport' | 'alias'> {
  address: string
  mnemonics: string
  passphrase?: string
}

/** Nothing lies behind the success screen of an address that was created. */
export function openCreateSuccess({address, mnemonics, passphrase = '', ...extra}: CreatedAddress, visit: Visit) {
  const params: ImportSuccessParams = {
    type: KEYRING_TYPE.HdKeyring,
    brandName: KEYRING_TYPE.HdKeyring,
    isFirstCreate: true,
    address: [address],
    secret: secretHolder.put({mnemonics, passphrase}),
    isExistedKR: false,
    ...extra,
  }
  openImportSuccess('2024', params, visit)
}
