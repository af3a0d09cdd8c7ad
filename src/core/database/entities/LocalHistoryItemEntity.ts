/*
 * Stores the token sends made in the wallet in a table of their own, with the same columns as the
 * remote history plus the screen that started them. A row is filled either from an item in the
 * API's shape or from the wallet's own transaction record, and both ways end by building the key.
 * The second way does the conversions: base units to a token amount, milliseconds to seconds,
 * chain id to server id. Readers then select by a list of owners.
 */
import BigNumber from 'bignumber.js'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import {findChain} from '@/core/foundation/chains/findChain'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {columnConverter} from '../columnConverter'
import {type HistoryItemCate, HistoryItemCateType} from '../HistoryItemCateType'
import {OWN_RECORDS} from '../tableNames'
import {defineEntity, text} from './defineEntity'
import type {RowOf} from './EntityAddressAssetBase'
import {fillHistoryRow, HistoryRowBase, historyColumns} from './HistoryRowBase'
import {limitTo, OF_OWNERS, ownerList, selectRows} from './rows'

/** Token sends that this wallet made, written when the chain decided. */
export class LocalHistoryItemEntity extends HistoryRowBase {
  static override readonly tableName = OWN_RECORDS.sends

  override historyItemCateType: HistoryItemCate | '' = HistoryItemCateType.UnKnown
  /** Which screen began it. */
  source_type = ''

  static fillEntity(row: LocalHistoryItemEntity, owner: string, item: TxHistoryItem) {
    // Without transaction data the send counts as failed, whereas the remote history assumes
    // success.
    row.status = item.tx?.status ?? 0
    fillHistoryRow(row, owner, item)
  }

  /** False, and the row stays as it was, when the record is no send or its chain is unknown: it belongs nowhere. */
  static fillEntityFromLocalSend(row: LocalHistoryItemEntity, record: TxHistoryRecord): boolean {
    const send = record.action?.actionData.send
    const chain = findChain({id: record.chainId})
    if (!send || !chain) return false

    const {to = '', token} = send
    // The raw amount is an integer in base units that can exceed what a number holds exactly, so
    // BigNumber shifts it first: 1500000000000000000 with 18 decimals becomes 1.5. A missing
    // amount counts as 0, missing decimals as none.
    const amount = new BigNumber(token.raw_amount || 0).shiftedBy(-(token.decimals || 0)).toNumber()
    // A price of 0 turns into undefined, and JSON then drops the field, so an unknown price is not
    // shown as free.
    const sent = {amount, to_addr: to, token_id: token.id || '', price: token.price || undefined}
    row.owner_addr = record.address.toLowerCase()
    row.txHash = record.hash ?? ''
    row.sends = columnConverter.jsonObjToString([sent])
    row.chain = chain.serverId
    row.status = record.isFailed ? 0 : 1
    // Milliseconds become whole seconds, rounded down: 1700000000999 is stored as 1700000000.
    row.time_at = Math.floor((record.completedAt ?? 0) / 1000)
    row.cate_id = 'send'
    // The sender keeps the record's letter case; owner_addr is the lowered form to search by.
    row.tx_from_address = record.address
    row.tx_to_address = to
    row.tx_usd_gas_fee = record.gasUSDValue ?? 0
    row.tx_eth_gas_fee = record.gasTokenCount ?? 0
    row.historyItemCateType = HistoryItemCateType.Send
    row.source_type = record.$ctx?.ga?.source ?? ''
    row.makeDbId()
    return true
  }

  /** Newest first. */
  static getAllHistoryItemSortedByTime(
    owners: readonly string[],
    limit?: number,
  ): Promise<RowOf<LocalHistoryItemEntity>[]> {
    const condition = `WHERE ${OF_OWNERS} ORDER BY time_at DESC ${limitTo(limit)}`
    return selectRows(LocalHistoryItemEntity, condition, [ownerList(owners)])
  }

  /** Up to three sends of the screen for sending tokens. */
  static batchMultAddressSend(owners: readonly string[]): Promise<RowOf<LocalHistoryItemEntity>[]> {
    // The order is by rowid rather than time, so the limit keeps the three lowest rowids and not
    // the latest sends.
    const condition = `WHERE ${OF_OWNERS} AND source_type = 'sendToken' ORDER BY rowid LIMIT 3`
    return selectRows(LocalHistoryItemEntity, condition, [ownerList(owners)])
  }
}

export const localHistoryItemSchema = defineEntity(LocalHistoryItemEntity, {...historyColumns, source_type: text()})
