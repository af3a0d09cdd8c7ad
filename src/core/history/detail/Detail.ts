/** What the detail screen of a transaction shows, whether it is from the remote history or was sent by this wallet. */

import type {Account} from '@/core/accounts/Account'
import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import type {ActionKinds} from '@/core/actions/ParsedActionData'
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import type {Grant} from '@/core/revoke/grants'
import type {TextIn} from '@/i18n'
import type {TransactionGroup} from '../sent/TransactionGroup'

export interface Detail {
  chain: Chain | undefined
  /** Holds the transaction's address. Never a watched one. */
  account: Account | undefined
  summary?: Summary
  /** The transaction failed: the amounts of its summary did not move. */
  isFaded: boolean
  rows: DetailRow[]
  /** The grant is missing when the history does not know the token. */
  revoke?: {grant: Grant | undefined; account: Account | undefined}
  followUp?: FollowUp
}

/** The record is missing when the history does not know the asset. */
export type Asset =
  | {type: 'token'; token: TokenItem | undefined}
  | {type: 'nft'; nft: NFTItem | undefined}
  | {type: 'collection'; collection: NFTCollection}

export interface AssetLine {
  asset: Asset
  text: string
  /** It came in. */
  isGain?: boolean
  /** Shown in dollars, if the price is known. */
  worth?: {amount: number; singlePrice?: number}
  /** A second, smaller text. */
  note?: string
}

/** The assets, above the facts. */
export type Summary =
  | {type: 'single'; category: HistoryItemCate; line: AssetLine}
  | {type: 'purchase'; line: AssetLine}
  | {type: 'swap'; paid: AssetLine; received: AssetLine}
  | {type: 'list'; title?: DetailLabel; lines: AssetLine[]}

export type DetailLabel = TextIn<'page.transactions.detail'>

export type Fact = {label: DetailLabel} & (
  | {type: 'text'; text: string; isOneLine?: boolean}
  | {type: 'status'; status: number; isPending: boolean}
  | {type: 'chain'}
  | {type: 'address'; address: string}
  | {type: 'hash'; hash: string}
  | ({type: 'contract'} & Party)
  | ({type: 'spender'; popup: 'spender' | 'nftSpender'; isRevoke: boolean; facts: ActionRequireData} & Party)
)

export interface Party {
  address: string
  name?: string
  logo?: string
}

export type DetailRow = Fact | {type: 'pending'; group: TransactionGroup}

export type SendAction = ActionKinds['send']

/** What the button under the detail does. The form that it opens acts for `account`, if there is one. */
export type FollowUp =
  | {type: 'SendAgain'; account?: Account; params: RouteParams['Send']}
  | {type: 'SwapAgain'; account?: Account; params: RouteParams['Swap']}
  | {type: 'BuyAgain'; account?: Account; params: RouteParams['Buy']}
  | {type: 'AddToWhitelist'; address: string; choose: () => void}
