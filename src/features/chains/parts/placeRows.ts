export interface PlacedRow<Item> {
  item: Item
  isFirst: boolean
  isLast: boolean
}

/** One list of all sections, in which each row knows whether its section begins or ends with it. */
export function placeRows<Item>(sections: readonly (readonly Item[])[]): PlacedRow<Item>[] {
  return sections.flatMap(items =>
    items.map((item, index) => ({item, isFirst: index === 0, isLast: index === items.length - 1})),
  )
}
