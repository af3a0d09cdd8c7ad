import type {HistoryItemCate} from '@/core/database/HistoryItemCateType'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import type {TextIn, Translate} from '@/i18n'
import type {TokenChange} from '../tokenChanges'

/** With whom a transaction was. Without a name the address is shown, by its alias if it has one. */
export interface Counterpart {
  direction?: 'from' | 'to'
  name?: string
  address?: string
}

/** What the row of a transaction says, whether it is from the remote history or was sent by this wallet. */
export interface RowFacts {
  type: HistoryItemCate
  title: string
  counterpart: Counterpart
  /** What moved, or what a failed transaction would have moved. */
  changes: TokenChange[]
  approvals: TokenChange[]
}

const TITLES: Partial<Record<HistoryItemCate, TextIn<'page.transactions.itemTitle'>>> = {
  gas_deposit: 'DepositedGas',
  gas_received: 'ReceivedGas',
  gas_withdraw: 'WithdrawnGas',
  swap: 'Swap',
  send: 'Send',
  receive: 'Recieve',
  bridge: 'Bridge',
  contract: 'Contract',
  cancel: 'Cancel',
  buy: 'Buy',
}

export function titleOf(type: HistoryItemCate, [approval]: readonly TokenChange[], t: Translate): string {
  const token = shortSymbolOf(approval?.token)
  if (type === 'approve') return `${t('page.transactions.itemTitle.Approve')} ${token}`
  if (type === 'revoke') return t('page.transactions.itemTitle.Revoke', {token})
  return t(`page.transactions.itemTitle.${TITLES[type] ?? 'Default'}`)
}

/** A name that the remote API gave, which a stranger may have chosen. */
export function safeName(name: string | undefined): string | undefined {
  return name && isolateDirection(name)
}
