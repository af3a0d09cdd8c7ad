/** The approvals that are to be revoked. */

import {atom, getDefaultStore, useAtom} from 'jotai'
import {useEffect} from 'react'
import type {ApprovalLists} from '../approvals/ApprovalIndex'
import type {ApprovalItem, ContractApprovalListItem} from '../approvals/ApprovalItem'
import {isRiskyContract} from '../approvals/approvalRisk'
import {encodeApprovalSpenderKey} from './RevokeItem'

/** What is ticked, by spender key. */
export type Selection = Readonly<Record<string, ContractApprovalListItem>>

/** What the person has ticked and unticked, by spender key. */
type Choices = Readonly<Record<string, boolean>>

const UNTOUCHED: Readonly<Record<keyof ApprovalLists, Choices>> = {contract: {}, assets: {}}

/** Of the approvals page that is open. */
const choicesAtom = atom(UNTOUCHED)

export interface RevokeSelection {
  selection: Selection
  select: (entries: readonly ContractApprovalListItem[], isOn: boolean) => void
}

/**
 * Each tab has a selection of its own. What the person has touched stays as it is, whatever is loaded or searched
 * meanwhile. Of the rest, risky contracts are ticked while the list shows them.
 */
export function useRevokeSelection({all, shown}: {all: ApprovalLists; shown: ApprovalLists}) {
  const [choices, setChoices] = useAtom(choicesAtom)
  useEffect(() => () => setChoices(UNTOUCHED), [setChoices])

  function ofTab(tab: keyof ApprovalLists): RevokeSelection {
    const risky = new Set(tab === 'contract' ? shown.contract.filter(isRiskyContract).flatMap(entriesOf) : [])
    const keyed = all[tab].flatMap(entriesOf).map(entry => [encodeApprovalSpenderKey(entry), entry] as const)
    return {
      selection: Object.fromEntries(keyed.filter(([key, entry]) => choices[tab][key] ?? risky.has(entry))),
      select(entries, isOn) {
        setChoices(now => ({...now, [tab]: {...now[tab], ...choicesOf(entries, isOn)}}))
      },
    }
  }

  return {contract: ofTab('contract'), assets: ofTab('assets')}
}

/** The remote API lists what was revoked for a while. Another press must not pay for it again. */
export function untickRevoked(entries: readonly ContractApprovalListItem[]) {
  const off = choicesOf(entries, false)
  getDefaultStore().set(choicesAtom, ({contract, assets}) => ({
    contract: {...contract, ...off},
    assets: {...assets, ...off},
  }))
}

function choicesOf(entries: readonly ContractApprovalListItem[], isOn: boolean): Choices {
  return Object.fromEntries(entries.map(entry => [encodeApprovalSpenderKey(entry), isOn]))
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
