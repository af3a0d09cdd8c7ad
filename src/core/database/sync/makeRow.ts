import type {EntityAddressAssetBase, EntityClass} from '../entities/EntityAddressAssetBase'

export type FilledEntity<E extends EntityAddressAssetBase, Item> = EntityClass<E> & {
  fillEntity(row: E, owner: string, item: Item): void
}

/** A new row for something that the remote API gave. */
export function makeRow<E extends EntityAddressAssetBase, Item>(
  entity: FilledEntity<E, Item>,
  owner: string,
  item: Item,
): E {
  const row = new entity()
  entity.fillEntity(row, owner, item)
  return row
}
