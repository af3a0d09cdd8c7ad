/** How approvals and their assets are named. */

import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {t} from '@/i18n'
import {type ApprovalItem, type ContractApprovalListItem, isSingleNft, isTokenEntry, spenderOf} from './ApprovalItem'

/** In whole tokens. No token has such a supply, and "unlimited" is written in several ways. */
const UNLIMITED_FROM = 1e18

export function itemName(item: ApprovalItem): string {
  return withPiece(item.name, item.type === 'nft' ? item.nftToken?.inner_id : undefined)
}

export function entryName(entry: ContractApprovalListItem): string {
  if (isTokenEntry(entry)) return getTokenSymbol(entry)
  return withPiece(entry.contract_name, isSingleNft(entry) ? entry.inner_id : undefined)
}

/** In one sentence. */
export function revokeTitle(entry: ContractApprovalListItem): string {
  // With `||` an empty protocol name is replaced too, not just a missing one.
  const spender = spenderOf(entry).protocol?.name || t('page.approvals.unknownContract')
  return t('page.approvals.revokeTitle', {asset: entryName(entry), spender})
}

function withPiece(knownName: string, piece: string | undefined): string {
  const name = knownName || 'Unknown'
  // A name that already ends in its piece does not get it twice: 'Punk #7' with piece '7' stays,
  // while 'Punk' becomes 'Punk #7'. Piece '0' is a piece like others, hence the comparison with
  // `undefined`.
  return piece === undefined || name.endsWith(` #${piece}`) ? name : `${name} #${piece}`
}

export const shortAmount = (amount: number | string) => formatTokenAmount(amount, undefined, true)

/**
 * The allowance must already be scaled by the token's decimals. In base units, a single token with
 * 18 decimals would count as unlimited.
 */
export const isUnlimited = (allowance: number) => allowance >= UNLIMITED_FROM
