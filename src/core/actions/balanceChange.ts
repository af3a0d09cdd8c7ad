import {BigNumber} from 'bignumber.js'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatAmount, formatNumber, formatUsdValue} from '@/core/foundation/format/amounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {ActionKind, ParsedActionData} from './ParsedActionData'

type Direction = 'send' | 'receive'

/** One asset that leaves or enters the account in a simulation. */
export type BalanceMove = {
  key: string
  direction: Direction
  /** With its sign: "- 1.5". */
  amountText: string
  name: string
} & ({type: 'token'; token: TokenItem; usdText: string} | {type: 'nft'; nft: NFTItem})

const SIGNS = {send: '-', receive: '+'}

/** Tokens before NFTs, and what leaves before what arrives. */
export function balanceMovesOf(change: BalanceChange | null | undefined): BalanceMove[] {
  if (!change) return []
  return [
    ...change.send_token_list.map(token => tokenMove('send', token)),
    ...change.receive_token_list.map(token => tokenMove('receive', token)),
    ...change.send_nft_list.map(nft => nftMove('send', nft)),
    ...change.receive_nft_list.map(nft => nftMove('receive', nft)),
  ]
}

function tokenMove(direction: Direction, token: TokenItem): BalanceMove {
  return {
    type: 'token',
    key: `${direction}-${token.id}`,
    direction,
    token,
    amountText: `${SIGNS[direction]} ${formatAmount(token.amount)}`,
    name: getTokenSymbol(token),
    usdText: `≈ ${formatUsdValue(new BigNumber(token.amount).times(token.price))}`,
  }
}

function nftMove(direction: Direction, nft: NFTItem): BalanceMove {
  return {
    type: 'nft',
    key: `${direction}-${nft.id}-${nft.inner_id}`,
    direction,
    nft,
    amountText: `${SIGNS[direction]} ${nft.amount}`,
    name: nft.collection?.name || nft.name || '-',
  }
}

/** The net change in US dollars. NFTs have no price in it, so beside them it would mislead. */
export function usdChangeText(change: BalanceChange): string | undefined {
  const moves = balanceMovesOf(change)
  if (moves.length === 0 || moves.some(({type}) => type === 'nft')) return undefined
  const usd = change.usd_value_change
  return `${usd >= 0 ? '+' : '-'} $${formatNumber(Math.abs(usd))}`
}

const KINDS_THAT_MOVE_NOTHING: readonly ActionKind[] = [
  'approveNFT',
  'approveNFTCollection',
  'approveToken',
  'cancelTx',
  'deployContract',
  'pushMultiSig',
  'revokeNFT',
  'revokeNFTCollection',
  'revokeToken',
  'permit2BatchRevokeToken',
  'revokePermit2',
]

/** "No balance change" is left unsaid where nobody expects one. A failure or a surprise never is. */
export function isBalanceChangeShown(
  action: ParsedActionData | null | undefined,
  change: BalanceChange,
  preExecSuccess: boolean | undefined,
): boolean {
  if (balanceMovesOf(change).length > 0) return true
  if (!action) return false
  return !preExecSuccess || !KINDS_THAT_MOVE_NOTHING.some(kind => action[kind])
}
