/*
 * Turns an item of the remote history into the same row facts that a sent group gets. The type is
 * settled first, since both the title and the counterpart depend on it. Tokens are looked up in
 * the dictionary that the item carries, and the transfers are sorted so that the most telling one
 * leads the row.
 */
import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import {ellipsisAddress} from '@/core/foundation/format/address'
import type {Translate} from '@/i18n'
import {getHistoryItemType} from '../historyItem'
import type {HistoryDisplayItem} from '../list/HistoryDisplayItem'
import {findHistoryToken, type TokenChange, transfersOf} from '../tokenChanges'
import {type Counterpart, type RowFacts, safeName, titleOf} from './RowFacts'

/** The row of a transaction of the remote history. */
export function describeItem(item: HistoryDisplayItem, t: Translate): RowFacts {
  const type = getHistoryItemType(item)
  const approvals = approvalsOf(item)
  return {
    type,
    title: titleOf(type, approvals, t),
    counterpart: counterpartOf(type, item, t),
    changes: transfersOf(item, item.tokenDict).sort(leadingFirst),
    approvals,
  }
}

function approvalsOf({token_approve, tokenDict, chain}: HistoryDisplayItem): TokenChange[] {
  // Without a token id there is nothing to name, and the title is then built without an approval.
  if (!token_approve?.token_id) return []
  const {token_id, value = 0} = token_approve
  return [{type: 'approve', token_id, amount: value, token: findHistoryToken(tokenDict, token_id, chain)}]
}

/** What came in, well-known tokens first; then what went out, well-known tokens last. Among equals the dearer one. */
function leadingFirst(one: TokenChange, other: TokenChange): number {
  // The ranks are 0 for a core token received, 1 for another received, 2 for another sent and 3
  // for a core token sent. An unknown token counts as not core.
  const rank = ({type, token}: TokenChange) =>
    type === 'receive' ? Number(!token?.is_core) : 2 + Number(!!token?.is_core)
  const value = ({amount, price}: TokenChange) => amount * (price ?? 0)
  // The value decides only when the ranks are equal, as their difference is then 0. A token
  // without a price is worth 0 here and goes behind its priced equals.
  return rank(one) - rank(other) || value(other) - value(one)
}

function counterpartOf(type: HistoryItemCate, item: HistoryDisplayItem, t: Translate): Counterpart {
  // An item without a project looks up the empty key, so a missing project id needs no branch of
  // its own.
  const project = safeName(item.projectDict[item.project_id ?? '']?.name)
  switch (type) {
    case 'gas_received':
    case 'gas_withdraw':
      return {direction: 'from', name: t('page.home.services.gasAccount')}
    case 'gas_deposit':
      return {direction: 'to', name: t('page.home.services.gasAccount')}
    case 'send':
      return {direction: 'to', name: project, address: item.sends[0]?.to_addr}
    case 'receive':
      return {direction: 'from', name: project, address: item.receives[0]?.from_addr}
    case 'buy':
      return {direction: 'from', name: safeName(item.buyDetails?.service_provider.name)}
    case 'cancel':
      return {address: item.address}
    default:
      return {name: project || ellipsisAddress(item.tx?.to_addr ?? '')}
  }
}
