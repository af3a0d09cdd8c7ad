/** Consecutive parts of this size; the last may be shorter. */
export function chunk<Item>(items: readonly Item[], size: number): Item[][] {
  const count = Math.ceil(items.length / size)
  return Array.from({length: count}, (_, index) => items.slice(index * size, (index + 1) * size))
}

/** Groups stand in the order of their first item. A phone's engine has no `Map.groupBy`. */
export function groupBy<Item, Key>(items: readonly Item[], keyOf: (item: Item) => Key): Map<Key, [Item, ...Item[]]> {
  const groups = new Map<Key, [Item, ...Item[]]>()
  for (const item of items) {
    const key = keyOf(item)
    const group = groups.get(key)
    if (group) group.push(item)
    else groups.set(key, [item])
  }
  return groups
}

/** The items that pass the test, and the others. */
export function partition<Item>(items: readonly Item[], test: (item: Item) => unknown): [Item[], Item[]] {
  const passed: Item[] = []
  const others: Item[] = []
  for (const item of items) (test(item) ? passed : others).push(item)
  return [passed, others]
}

/** A sorted copy, the largest value first. Equal values keep their order. */
export function largestFirst<Item>(items: readonly Item[], sizeOf: (item: Item) => number): Item[] {
  return [...items].sort((a, b) => sizeOf(b) - sizeOf(a))
}

/** Of items with the same key, the first stays. */
export function firstOfEach<Item>(items: readonly Item[], keyOf: (item: Item) => unknown): Item[] {
  return [...groupBy(items, keyOf).values()].map(([first]) => first)
}

export type Optional<Entry> = Entry | false | null | undefined | '' | 0

/** Leaves out the entries whose condition did not hold. */
export function present<Entry>(entries: readonly Optional<Entry>[] = []): Entry[] {
  return entries.filter((entry): entry is Entry => Boolean(entry))
}
