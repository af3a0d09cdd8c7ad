import type {Chain} from '@/core/foundation/chains/Chain'

/** What every flow tells the success screens. */
export interface ImportSuccessParams {
  /** Type of the keyring that holds the addresses. */
  type: string
  brandName: string
  /** In the order in which they were added. */
  address: string | string[]
  /** The first address of a seed phrase or device, or of each of several phrases: there may be more of them. */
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
