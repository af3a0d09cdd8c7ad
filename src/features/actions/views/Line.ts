import type {Optional} from '@/core/foundation/lists'
/** A view says what an action shows, as plain data. `lines/` draws it. */

import type {ActionRequireData, Protocol} from '@/core/actions/ActionRequireData'
import type {Expiry} from '@/core/foundation/api/records/actions'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {RiskLevel} from '@/core/securityEngine/SecurityRule'
import type {TextKey} from '@/i18n'
import type {PopupData} from '../ViewMore'

/** What a view knows besides the fields of its action. */
export interface ViewContext {
  requireData: ActionRequireData
  chain: Chain
  /** Who signs. */
  sender?: string
  /** The person trusts the contract that is called, on this chain. */
  isContractTrusted: boolean
  request: ViewRequest
}

export type ViewRequest =
  | {type: 'transaction'; tx: ApiTx; onChange: ((changes: {data: string}) => void) | undefined}
  | {type: 'typed_data'; primaryType?: string}
  | {type: 'text'}

/** One of the wallet's own texts. */
export type Words = TextKey | {type: 'words'; key: TextKey; values: Record<string, string>}

type PartyType = 'contract' | 'spender' | 'nftSpender' | 'receiver'
type PartyPopup = {[Type in PartyType]: {type: Type; data: PopupData[Type]}}[PartyType]

/** Amounts are in token units. A balance is missing when it could not be read. */
export interface Allowance {
  token: TokenItem
  amount: string
  balance?: string
  /** Missing where the amount cannot be changed. Throws when the call cannot take the amount. */
  setAmount?: (amount: string) => void
}

export type Value =
  | Words
  /** Shown as it is. */
  | {type: 'text'; text: string; tip?: TextKey}
  /** A fact whose look-up failed. */
  | {type: 'unknown'}
  | {type: 'logo'; logo: string | null | undefined; text: string; size?: number}
  | {type: 'safeLogo'}
  | {type: 'protocol'; protocol: Protocol | null | undefined}
  | {type: 'yesOrNo'; isSo: boolean | undefined}
  /** The same change in US dollars may follow it. */
  | {type: 'percentage'; fraction: number; usd?: string | null}
  | {type: 'chain'; serverId: string}
  | {type: 'timeLeft'; until: Expiry | undefined}
  /** Without an amount only the symbol is shown, with a null one that it is not known. */
  | {type: 'token'; token: TokenItem; amount?: number | null; isLabelled?: boolean}
  | {type: 'allowance' | 'allowanceBalance'; allowance: Allowance}
  | {type: 'nft'; nft: NFTItem; chain: Chain; isLabelled?: boolean}
  | {type: 'collection'; collection: NFTCollection; chain: Chain}
  | {type: 'party'; address: string; popup: PartyPopup; popupTitle?: TextKey}
  | {type: 'address' | 'addressWithCopy' | 'addressNote' | 'alias' | 'knownAddress'; address: string}

/** A main line of the table. */
export interface Line {
  title?: Words
  tip?: TextKey
  /** Several stand one under the other. */
  value?: Value | Value[]
  /** Ids of the rules that judge the value. Their findings stand beside it. */
  tags?: string[]
  /** The box under the line. */
  details?: Optional<Detail>[]
  /** A warning under it all. */
  alert?: Optional<Words>
}

export type Detail = Fact | Finding

export interface Fact {
  /** Without one the fact continues the line above it. */
  title?: TextKey
  value: Value
  tag?: string
}

/** Shown only when its rule found something. */
export interface Finding extends Partial<Record<RiskLevel, Value>> {
  rule: string
  /** The name of the level when left out. */
  title?: TextKey
  continuesLineAbove?: boolean
  tip?: TextKey
  /** Shown in its place when the rule found nothing. */
  otherwise?: Fact[]
}

export type Lines = Optional<Line>[]
