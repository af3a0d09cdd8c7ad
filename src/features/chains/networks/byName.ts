/** A sorted copy. Capitals come before small letters, and equal names keep their order. */
export function byName<Item extends {name: string}>(items: readonly Item[]): Item[] {
  return [...items].sort((a, b) => Number(a.name > b.name) - Number(a.name < b.name))
}
