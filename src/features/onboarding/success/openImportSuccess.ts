import type {Chain} from '@/core/foundation/chains/Chain'
import {replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {secretHolder} from '@/core/keyring/secretHolder'

/** What every flow tells the success screens. */
export interface ImportSuccessParams {
  /** Type of the keyring that holds the addresses. */
  type: string
  brandName: string
  /** In the order in which they were added. */
  address: string | string[]
  /** The first address of a seed phrase or device: more of them are offered. */
  isFirstImport?: boolean
  /** Made here rather than brought along. */
  isFirstCreate?: boolean
  /** Handle of the seed phrase and its passphrase in the secret holder. */
  secret?: string
  keyringId?: number
  isExistedKR?: boolean
  /** For each of the addresses that has no name yet. */
  alias?: string
  /** Where a Safe was found. */
  supportChainList?: Chain[]
}

interface CreatedAddress extends Pick<ImportSuccessParams, 'isFirstImport' | 'alias'> {
  address: string
  mnemonics: string
  passphrase?: string
}

/** Nothing lies behind the success screen of an address that was created. */
export function openCreateSuccess({address, mnemonics, passphrase = '', ...extra}: CreatedAddress) {
  const params: ImportSuccessParams = {
    type: KEYRING_TYPE.HdKeyring,
    brandName: KEYRING_TYPE.HdKeyring,
    isFirstCreate: true,
    address: [address],
    secret: secretHolder.put({mnemonics, passphrase}),
    isExistedKR: false,
    ...extra,
  }
  replaceToFirst(RootNames.StackAddress, {screen: RootNames.ImportSuccess2024, params})
}
