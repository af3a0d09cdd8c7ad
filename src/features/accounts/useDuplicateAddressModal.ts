import {atom, useSetAtom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {dialogVisibleAtom} from './dialogs/dialogVisibleAtom'

export type DuplicateAddressParams = Pick<KeyringAccount, 'address' | 'brandName' | 'type'>

export const duplicateAddressModalVisibleAtom = dialogVisibleAtom()
export const duplicateAddressModalParamsAtom = atom<DuplicateAddressParams | undefined>(undefined)

/** Tells that the wallet has an address already, and offers to open it. */
export function useDuplicateAddressModal() {
  const setVisible = useSetAtom(duplicateAddressModalVisibleAtom)
  const setParams = useSetAtom(duplicateAddressModalParamsAtom)

  function show(params: DuplicateAddressParams) {
    setParams(params)
    setVisible(true)
  }

  return {
    show,
    hide: () => setVisible(false),
    /** For the failure of an import into a keyring of this type. False when it is another failure. */
    showIfDuplicate(error: unknown, type: string): boolean {
      const isDuplicate = error instanceof Error && error.name === 'DuplicateAccountError'
      if (isDuplicate) show({address: error.message, type, brandName: type})
      return isDuplicate
    },
  }
}
