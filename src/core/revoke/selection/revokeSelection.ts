/** The approvals that are to be revoked. */

import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useState} from 'react'
import type {ApprovalLists} from '../approvals/ApprovalIndex'
import type {ApprovalItem, ContractApprovalListItem} from '../approvals/ApprovalItem'
import {isRiskyContract} from '../approvals/approvalRisk'
import {encodeApprovalSpenderKey} from './RevokeItem'

/** What is ticked, by spender key. */
export type Selection = Readonly<Record<string, ContractApprovalListItem>>

/** What the person has ticked and unticked, by spender key. */
type Choices = Readonly<Record<string, boolean>>

type PageChoices = Readonly<Record<keyof ApprovalLists, Choices>>

const UNTOUCHED: PageChoices = {contract: {}, assets: {}}

/** By the address whose approvals they are. Ticks last as long as its page, unticks of contracts as the app runs. */
const choicesAtom = atom<Readonly<Record<string, PageChoices>>>({})

export interface RevokeSelection {
  selection: Selection
  select: (entries: readonly ContractApprovalListItem[], isOn: boolean) => void
}

/**
 * Each tab has a selection of its own. What the person has touched stays as it is, whatever is loaded or searched
 * meanwhile. Of the rest, risky contracts are ticked while the list shows them.
 */
export function useRevokeSelection(address: string, {all, shown}: Record<'all' | 'shown', ApprovalLists>) {
  const choices = useAtomValue(choicesAtom)[address] ?? UNTOUCHED
  useEffect(() => () => forgetTicks(address), [address])

  function ofTab(tab: keyof ApprovalLists): RevokeSelection {
    const risky = new Set(tab === 'contract' ? shown.contract.filter(isRiskyContract).flatMap(entriesOf) : [])
    const keyed = all[tab].flatMap(entriesOf).map(entry => [encodeApprovalSpenderKey(entry), entry] as const)
    return {
      selection: Object.fromEntries(keyed.filter(([key, entry]) => choices[tab][key] ?? risky.has(entry))),
      select(entries, isOn) {
        choose(address, [tab], entries, isOn)
      },
    }
  }

  return {contract: ofTab('contract'), assets: ofTab('assets')}
}

/** For the detail sheet of an item: it begins with what the page has ticked of it, and leaves the page's ticks alone. */
export function useItemSelection(item: ApprovalItem, ofPage: Selection): RevokeSelection {
  const [ticked, setTicked] = useState(ofPage)
  return {
    // Of the item as it was loaded last.
    selection: parseApprovalSpenderSelection(item, ticked).selectionOfItem,
    select(entries, isOn) {
      const touched = Object.fromEntries(entries.map(entry => [encodeApprovalSpenderKey(entry), entry]))
      setTicked(before => ({
        ...Object.fromEntries(Object.entries(before).filter(([key]) => !(key in touched))),
        ...(isOn && touched),
      }))
    },
  }
}

/** A risky contract that was revoked may still be listed when its page is opened again. */
function forgetTicks(address: string) {
  getDefaultStore().set(choicesAtom, pages => {
    const unticked = Object.entries(pages[address]?.contract ?? {}).filter(([, isOn]) => !isOn)
    return {...pages, [address]: {contract: Object.fromEntries(unticked), assets: {}}}
  })
}

/** As a restart of the app does. A risky contract whose revoke was cleared is ticked again. */
export function forgetChoices() {
  getDefaultStore().set(choicesAtom, {})
}

/** The remote API lists what was revoked for a while. Another press must not pay for it again. */
export function untickRevoked(address: string, entries: readonly ContractApprovalListItem[]) {
  choose(address, ['contract', 'assets'], entries, false)
}

function choose(
  address: string,
  tabs: readonly (keyof ApprovalLists)[],
  entries: readonly ContractApprovalListItem[],
  isOn: boolean,
) {
  const chosen = Object.fromEntries(entries.map(entry => [encodeApprovalSpenderKey(entry), isOn]))
  getDefaultStore().set(choicesAtom, ({[address]: page = UNTOUCHED, ...others}) => ({
    ...others,
    [address]: {...page, ...Object.fromEntries(tabs.map(tab => [tab, {...page[tab], ...chosen}]))},
  }))
}

export function entriesOf(item: ApprovalItem): ContractApprovalListItem[] {
  return item.type === 'contract' ? item.list : item.list.map(({$assetToken}) => $assetToken)
}

export const isSelected = (selection: Selection, entry: ContractApprovalListItem) =>
  encodeApprovalSpenderKey(entry) in selection

export function parseApprovalSpenderSelection(item: ApprovalItem, selection: Selection) {
  const ticked = entriesOf(item).filter(entry => isSelected(selection, entry))
  const isSelectedAll = ticked.length === item.list.length
  return {
    isSelectedAll,
    isSelectedPartial: !isSelectedAll && ticked.length > 0,
    /** The part of the selection that belongs to the item. */
    selectionOfItem: Object.fromEntries(ticked.map(entry => [encodeApprovalSpenderKey(entry), entry])) as Selection,
  }
}
