/*
 * Caches the NFTs of each address and gives them back as records. Filling a row replaces missing
 * fields by defaults and turns the two nested objects, the collection and the last payment, into
 * JSON text, because the table holds flat columns. Reading goes through one query for a list of
 * owners, which skips the row with the reserved empty id and parses both texts back into objects.
 * The single-owner reader is that same query with a list of one.
 */
import type {EntitySchemaColumnOptions} from 'typeorm'
import type {ListedNFT, NFTCollection} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {columnConverter} from '../columnConverter'
import {EMPTY_NFT_ITEM_ID} from '../emptyItems'
import {AssetEntity} from './AssetEntity'
import {bool, defineEntity, real, scaled, text} from './defineEntity'
import {joinKey, type RowOf} from './EntityAddressAssetBase'
import {OF_OWNERS, ownerList, selectRows} from './rows'

/** The NFT of an owner, as lists give it. What was not known is an empty record. */
type NFTRecord = Omit<RowOf<NFTItemEntity>, 'collection' | 'pay_token'> & {
  collection: Partial<NFTCollection>
  pay_token: Partial<TokenItem>
}

export class NFTItemEntity extends AssetEntity {
  static override readonly tableName = 'cache_nftitem'

  chain = ''
  id = ''
  contract_id = ''
  inner_id = ''
  token_id = ''
  name = ''
  contract_name = ''
  collection_name = ''
  description = ''
  usd_price = 0
  amount = 0
  collection_id = ''
  content_type = ''
  content = ''
  detail_url = ''
  total_supply = ''
  is_erc1155 = false
  is_erc721 = false
  is_core = false
  thumbnail_url = ''
  /** JSON text of what was paid for it last. */
  pay_token = '{}'
  /** JSON text. */
  collection = '{}'

  makeDbId(): string {
    // Both id and token_id are part of the key, together with owner and chain; changing this order
    // or set would leave already stored rows under keys that no longer match.
    this._db_id = joinKey(this.owner_addr, this.chain, this.id, this.token_id)
    return this._db_id
  }

  static fillEntity(row: NFTItemEntity, owner: string, item: ListedNFT) {
    row.owner_addr = owner.toLowerCase()
    row.chain = item.chain ?? ''
    row.id = item.id ?? ''
    row.contract_id = item.contract_id ?? ''
    row.inner_id = item.inner_id ?? ''
    row.token_id = item.token_id ?? ''
    row.name = item.name ?? ''
    row.contract_name = item.contract_name ?? ''
    row.collection_name = item.collection_name ?? ''
    row.description = item.description ?? ''
    row.usd_price = item.usd_price ?? 0
    row.amount = item.amount ?? 0
    row.collection_id = item.collection_id ?? ''
    // An empty string falls back too, hence `||` where the neighbouring fields use `??`.
    row.content_type = item.content_type || 'image_url'
    row.content = item.content ?? ''
    row.detail_url = item.detail_url ?? ''
    row.total_supply = item.total_supply ?? ''
    row.is_erc1155 = item.is_erc1155 ?? false
    row.is_erc721 = item.is_erc721 ?? false
    row.is_core = item.is_core ?? false
    row.thumbnail_url = item.thumbnail_url ?? ''
    // A null payment is stored as '{}', so readers can open its fields without a null check.
    row.pay_token = columnConverter.jsonObjToString(item.pay_token ?? {})
    row.collection = columnConverter.jsonObjToString(item.collection ?? {})
    // The key needs the owner, chain and both ids, so it is built after they are assigned.
    row.makeDbId()
  }

  static batchQueryNFTs(owner: string): Promise<NFTRecord[]> {
    return NFTItemEntity.batchMultAddressNFTs([owner])
  }

  /** In the order in which they were written. */
  static async batchMultAddressNFTs(owners: readonly string[]): Promise<NFTRecord[]> {
    // Rows with the reserved id sit in the same table but are no NFTs of the owner, so lists must
    // leave them out.
    const condition = `WHERE ${OF_OWNERS} AND id <> '${EMPTY_NFT_ITEM_ID}' ORDER BY rowid`
    // The addresses travel as one JSON parameter, so the SQL text stays the same for one owner or
    // fifty.
    const rows = await selectRows(NFTItemEntity, condition, [ownerList(owners)])
    // The spread copies the row before the two text fields are replaced by objects. Text that
    // parses to null or undefined becomes an empty object.
    return rows.map(row => ({
      ...row,
      collection: columnConverter.jsonStringToObj<Partial<NFTCollection>>(row.collection) ?? {},
      pay_token: columnConverter.jsonStringToObj<Partial<TokenItem>>(row.pay_token) ?? {},
    }))
  }
}

/**
 * The `satisfies` clause demands a column for each field of ListedNFT, so a field added to the API
 * type fails to compile until it is stored here as well.
 */
const nftColumns = {
  chain: text(),
  id: text(),
  contract_id: text(),
  inner_id: text(),
  token_id: text(),
  name: text(),
  contract_name: text(),
  collection_name: text(),
  description: text(),
  usd_price: real(),
  amount: scaled('integer', 0),
  collection_id: text(),
  content_type: text(),
  content: text(),
  detail_url: text(),
  total_supply: text(),
  is_erc1155: bool(''),
  is_erc721: bool(''),
  is_core: bool(false),
  thumbnail_url: text(),
  pay_token: text('{}'),
  collection: text('{}'),
} satisfies Record<keyof ListedNFT, EntitySchemaColumnOptions>

/**
 * No look-up columns are passed, so besides its key the table has the index on the owner alone.
 */
export const nftItemSchema = defineEntity(NFTItemEntity, nftColumns)
