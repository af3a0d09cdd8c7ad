/*
 * Caches the DeFi projects in which an address has positions. One row is one project of one owner,
 * with the whole list of positions kept as JSON text, so positions cannot be filtered by column in
 * SQL. Filling a row sets defaults, serializes that list and builds the key last; reading takes
 * several owners at once, drops the row with the reserved empty id and parses the list again.
 */
import type {ComplexProtocol, PortfolioItem} from '@/core/foundation/api/records/protocols'
import {columnConverter} from '../columnConverter'
import {EMPTY_PROTOCOL_ITEM_ID} from '../emptyItems'
import {AssetEntity} from './AssetEntity'
import {bool, defineEntity, real, text} from './defineEntity'
import {joinKey, type RowOf} from './EntityAddressAssetBase'
import {OF_OWNERS, ownerList, selectRows} from './rows'

/** A DeFi project with an owner's positions, as lists give it. */
type PortocolRecord = Omit<RowOf<PortocolItemEntity>, 'portfolio_item_list'> & {
  portfolio_item_list: PortfolioItem[]
}

/** The spelling is that of the table. */
export class PortocolItemEntity extends AssetEntity {
  static override readonly tableName = 'cache_portocolitem'

  id = ''
  chain = 'eth'
  name = ''
  site_url = ''
  logo_url = ''
  has_supported_portfolio = false
  tvl = 0
  /** JSON text of a list. */
  portfolio_item_list = '[]'

  makeDbId(): string {
    // A project is kept once per owner and chain, so the same id on two chains gives two rows.
    this._db_id = joinKey(this.owner_addr, this.chain, this.id)
    return this._db_id
  }

  static fillEntity(row: PortocolItemEntity, owner: string, protocol: ComplexProtocol) {
    row.owner_addr = owner.toLowerCase()
    row.id = protocol.id ?? ''
    // A project without a chain is stored with an empty one; the field's 'eth' does not survive
    // filling.
    row.chain = protocol.chain ?? ''
    row.name = protocol.name ?? ''
    row.site_url = protocol.site_url ?? ''
    row.logo_url = protocol.logo_url ?? ''
    row.has_supported_portfolio = protocol.has_supported_portfolio ?? false
    row.tvl = protocol.tvl ?? 0
    // The list is replaced as a whole, so positions that are gone from the API's answer do not
    // linger in the row.
    row.portfolio_item_list = columnConverter.jsonObjToString(protocol.portfolio_item_list ?? [])
    row.makeDbId()
  }

  static batchQueryPortocols(owner: string): Promise<PortocolRecord[]> {
    return PortocolItemEntity.batchMultAddressPortocols([owner])
  }

  /** In the order in which they were written. */
  static async batchMultAddressPortocols(owners: readonly string[]): Promise<PortocolRecord[]> {
    // The reserved id marks a row that is no project, so it must not reach callers.
    const condition = `WHERE ${OF_OWNERS} AND id <> '${EMPTY_PROTOCOL_ITEM_ID}' ORDER BY rowid`
    const rows = await selectRows(PortocolItemEntity, condition, [ownerList(owners)])
    // Callers get a list in any case: when parsing yields nothing, it is an empty one.
    return rows.map(row => ({
      ...row,
      portfolio_item_list: columnConverter.jsonStringToObj<PortfolioItem[]>(row.portfolio_item_list) ?? [],
    }))
  }
}

export const portocolItemSchema = defineEntity(PortocolItemEntity, {
  id: text(),
  chain: text(),
  name: text(),
  site_url: text(),
  logo_url: text(),
  has_supported_portfolio: bool(''),
  tvl: real(),
  portfolio_item_list: text('[]'),
})
