import {type ReactNode, useState} from 'react'
import type {Account} from '@/core/accounts/Account'

/** A group without accounts is not shown, nor is its title. */
export interface AccountGroup<Item extends Account = Account> {
  key: string
  accounts: readonly Item[]
  /** Follow its own accounts, and fold with them. */
  subgroups?: readonly AccountGroup<Item>[]
  title?: string
  /** Stands between two lines above a title that folds. */
  note?: string
  /** Stands before a title that folds, and behind any other. */
  titleAccessory?: ReactNode
  /** The title folds and unfolds the group, which starts folded. */
  isFoldable?: boolean
  /** Unfolds the group whenever it turns true. Turning false does not fold it. */
  shouldUnfold?: boolean
}

export type GroupRow<Item extends Account> = {key: string; group: AccountGroup<Item>} & (
  | {kind: 'title'; isFolded: boolean}
  | {kind: 'account'; account: Item}
)

/** Turns groups into the rows of one flat list, and remembers which groups are folded. */
export function useGroupRows<Item extends Account>(groups: readonly AccountGroup<Item>[]) {
  const wanted = groups.filter(group => group.shouldUnfold).map(group => group.key)
  const [lastWanted, setLastWanted] = useState(wanted)
  const [unfolded, setUnfolded] = useState(wanted)
  if (wanted.join() !== lastWanted.join()) {
    setLastWanted(wanted)
    setUnfolded([...unfolded, ...wanted.filter(key => !lastWanted.includes(key))])
  }

  return {
    rows: groups.flatMap(group => rowsOf(group, Boolean(group.isFoldable) && !unfolded.includes(group.key))),
    setFolded: (key: string, isFolded: boolean) =>
      setUnfolded(keys => (isFolded ? keys.filter(other => other !== key) : [...keys, key])),
  }
}

function rowsOf<Item extends Account>(group: AccountGroup<Item>, isFolded: boolean): GroupRow<Item>[] {
  const rows = group.accounts.map((account): GroupRow<Item> => {
    return {kind: 'account', key: `${account.address}-${account.type}-${account.brandName}`, group, account}
  })
  for (const subgroup of group.subgroups ?? []) rows.push(...rowsOf(subgroup, false))
  if (!rows.length || !group.title) return rows
  return [{kind: 'title', key: group.key, group, isFolded}, ...(isFolded ? [] : rows)]
}
