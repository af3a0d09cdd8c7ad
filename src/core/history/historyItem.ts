import BigNumber from 'bignumber.js'
import {type HistoryItemCate, HistoryItemCateType} from '@/core/database/HistoryItemCateType'
import type {HistoryTransfer, TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {
  GAS_ACCOUNT_RECEIVED_ADDRESS,
  GAS_ACCOUNT_WITHDRAWED_ADDRESS,
  L2_DEPOSIT_ADDRESS_MAP,
} from '@/core/foundation/config/gasAccountAddresses'
import {isSameAddress} from '@/core/foundation/format/address'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import {partition} from '@/core/foundation/lists'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {sumOf} from '@/core/portfolio/sumOf'
import type {ManagedToken} from '@/core/preferences/preferenceStore'
import {fetchHistoryTokenUUId} from './historyTokenDict'
import {type ChangedToken, findHistoryToken} from './tokenChanges'

/** Tokens and NFTs of a history, by history token key or by bare id. Only NFTs belong to a collection. */
export type HistoryTokenDict = Record<string, TokenItem & Pick<ChangedToken, 'collection'>>

/** A past transaction as lists on screen carry it. */
export interface HistoryItem extends Omit<TxHistoryItem, 'sends' | 'receives'> {
  sends?: TxHistoryItem['sends']
  receives?: TxHistoryItem['receives']
  /** It delivered what a buy order of this wallet had bought. */
  isLocalBuy?: boolean
  /** Set on rows that the wallet wrote itself; otherwise the kind follows from the transfers. */
  historyItemCateType?: HistoryItemCate | ''
  tokenDict?: HistoryTokenDict
  /** The owner. */
  address?: string
}

/** A past transaction as the local cache keeps it. */
export interface HistoryCacheRow {
  owner_addr: string
  chain: string
  txHash: string
  /** 1 for success. */
  status: number
  /** Seconds since the epoch. */
  time_at: number
  cate_id: string
  /** JSON texts. */
  receives: string
  sends: string
  tx_name: string
  tx_from_address: string
  tx_to_address: string
  tx_usd_gas_fee: number
  tx_eth_gas_fee: number
  token_approve_id: string
  token_approve_spender: string
  token_approve_value: number
  other_addr: string
  project_id: string
  is_scam: boolean
  historyItemCateType: HistoryItemCate | ''
}

const HOUR_MS = 60 * 60 * 1000
/** US dollars. */
const SMALL_VALUE = 0.1

export function isNFTTokenId(tokenId: string): boolean {
  return tokenId.length === 32
}

export function getHistoryItemType(item: HistoryItem): HistoryItemCate {
  if (item.isLocalBuy) return HistoryItemCateType.Buy
  if (item.historyItemCateType) return item.historyItemCateType
  if (item.cate_id === 'approve') {
    return item.token_approve?.value ? HistoryItemCateType.Approve : HistoryItemCateType.Revoke
  }
  if (item.cate_id === 'cancel') return HistoryItemCateType.Cancel
  return typeByTransfers(item)
}

function typeByTransfers({receives, sends, tx, other_addr}: HistoryItem): HistoryItemCate {
  if (countTokens(receives) === 1 && countTokens(sends) === 1) return HistoryItemCateType.Swap
  if (receives?.length === 1 && sends?.length === 0) return typeOfReceipt(tx?.from_addr.toLowerCase())
  if (receives?.length !== 0 || sends?.length !== 1) return HistoryItemCateType.UnKnown
  const isDeposit = Object.values(L2_DEPOSIT_ADDRESS_MAP).includes(other_addr.toLowerCase())
  return isDeposit ? HistoryItemCateType.GAS_DEPOSIT : HistoryItemCateType.Send
}

function typeOfReceipt(sender?: string): HistoryItemCate {
  if (sender === GAS_ACCOUNT_WITHDRAWED_ADDRESS) return HistoryItemCateType.GAS_WITHDRAW
  if (sender === GAS_ACCOUNT_RECEIVED_ADDRESS) return HistoryItemCateType.GAS_RECEIVED
  return HistoryItemCateType.Recieve
}

function countTokens(transfers: HistoryTransfer[] = []): number {
  return transfers.filter(({token_id}) => !isNFTTokenId(token_id)).length
}

export function ensureHistoryListItemFromDb<Row extends HistoryCacheRow>(row: Row) {
  return {
    ...row,
    receives: safeParseJSON<TxHistoryItem['receives']>(row.receives),
    sends: safeParseJSON<TxHistoryItem['sends']>(row.sends),
    id: row.txHash,
    tx: {
      id: row.txHash,
      status: row.status,
      from_addr: row.tx_from_address,
      to_addr: row.tx_to_address,
      usd_gas_fee: row.tx_usd_gas_fee,
      eth_gas_fee: row.tx_eth_gas_fee,
      name: '',
      params: [],
      value: 0,
      message: '',
    },
    token_approve: {
      token_id: row.token_approve_id,
      spender: row.token_approve_spender,
      value: row.token_approve_value,
    },
    key: `${row.owner_addr}_${row.chain}_${row.txHash}`,
    address: row.owner_addr,
    cateDict: {},
    debt_liquidated: null,
  }
}

/**
 * Whether lists hide the row by default: an incoming transfer of next to nothing, as scammers send them. What somebody
 * else has taken, by an allowance or a signature, shows.
 */
export function judgeIsSmallUsdTx(row: HistoryCacheRow, tokenDict: HistoryTokenDict, pinned: ManagedToken[]): boolean {
  if (row.time_at * 1000 > Date.now() - HOUR_MS) return false
  if (isSameAddress(row.tx_from_address, row.owner_addr)) return false

  const moved = [row.sends, row.receives].map(list => safeParseJSON<HistoryTransfer[]>(list) ?? [])
  return !moved.some(transfers => hasValue(transfers, {chain: row.chain, tokenDict, pinned}))
}

interface TokenFacts {
  chain: string
  tokenDict: HistoryTokenDict
  pinned: readonly ManagedToken[]
}

/** Whether these transfers moved a known NFT, or tokens worth a mention. Anybody can invent tokens: those do not count. */
export function hasValue(transfers: readonly HistoryTransfer[], {chain, tokenDict, pinned}: TokenFacts): boolean {
  const tokenOf = (id: string) => tokenDict[fetchHistoryTokenUUId(id, chain)] ?? tokenDict[id]
  const isPinned = (id: string) => pinned.some(({chainId, tokenId}) => chainId === chain && tokenId === id)
  const [nfts, tokens] = partition(transfers, ({token_id}) => isNFTTokenId(token_id))
  if (nfts.some(({token_id}) => tokenOf(token_id)?.collection)) return true

  const value = sumOf(tokens, ({token_id, amount}) => {
    const token = tokenOf(token_id)
    const isWellKnown = token?.is_core || isPinned(token_id)
    if (!amount || !(isWellKnown || token?.is_verified)) return 0
    // Nothing well-known is worth nothing: its price is missing.
    return new BigNumber(amount).times(token?.price || (isWellKnown ? Number.POSITIVE_INFINITY : 0))
  })
  return value.gte(SMALL_VALUE)
}

export function getApproveTokeName({token_approve, tokenDict, chain}: HistoryItem): string {
  const tokenId = token_approve?.token_id ?? ''
  if (isNFTTokenId(tokenId)) return 'NFT'
  return getTokenSymbol(findHistoryToken(tokenDict, tokenId, chain))
}
