import type {EntityAddressAssetBase, EntityClass} from '../entities/EntityAddressAssetBase'

export type FilledEntity<E extends EntityAddressAssetBase, Item> = EntityClass<E> & {
  fillEntity(row: E, owner: string, item: Item): void
}

/** A new row for something that the remote API gave. It was asked for at this time, in milliseconds. */
export function makeRow<E extends EntityAddressAssetBase, Item>(
  entity: FilledEntity<E, Item>,
  owner: string,
  item: Item,
  askedAt = Date.now(),
): E {
  const row = new entity()
  row._local_created_at = askedAt
  entity.fillEntity(row, owner, item)
  return row
}
