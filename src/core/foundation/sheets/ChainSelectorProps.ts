import type {Chain, ChainEnum} from '../chains/Chain'

/** What a chain selector takes. It never closes itself: whoever opened it does that in `onChange` and `onClose`. */
export interface ChainSelectorProps {
  value?: ChainEnum
  onChange: (chain: ChainEnum) => void
  /** The person leaves to add a network. */
  onClose?: () => void
  /** All other chains are disabled: with an empty list, every chain. */
  supportChains?: readonly ChainEnum[]
  /** Why a chain is disabled. */
  disabledTips?: string | ((context: {chain: Chain}) => string)
  hideTestnetTab?: boolean
  hideMainnetTab?: boolean
  excludeChains?: readonly ChainEnum[]
  titleText?: string
  /** Its balances order the chains. */
  account?: {address: string} | null
  /** The balances of all own addresses take the place of the account's. */
  needAllAddresses?: boolean
}
