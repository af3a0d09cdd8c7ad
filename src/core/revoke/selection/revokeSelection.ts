/** The approvals that the person has ticked. */

import {atom, getDefaultStore, useAtomValue} from 'jotai'
import type {ApprovalItem, ContractApprovalListItem} from '../approvals/ApprovalItem'
import {encodeApprovalSpenderKey} from './RevokeItem'

/** Each tab has a selection of its own. So has the detail sheet, whose ticks never reach the tab. */
export type SelectionName = 'contract' | 'assets' | 'focusing'

/** By spender key. */
export type Selection = Readonly<Record<string, ContractApprovalListItem>>

const NOTHING: Record<SelectionName, Selection> = {contract: {}, assets: {}, focusing: {}}

const store = getDefaultStore()
const approvalRevokeMapsAtom = atom(NOTHING)

export function useRevokeSelection(name: SelectionName): Selection {
  return useAtomValue(approvalRevokeMapsAtom)[name]
}

export function entriesOf(item: ApprovalItem): ContractApprovalListItem[] {
  return item.type === 'contract' ? item.list : item.list.map(({$assetToken}) => $assetToken)
}

export const isSelected = (selection: Selection, entry: ContractApprovalListItem) =>
  encodeApprovalSpenderKey(entry) in selection

export function parseApprovalSpenderSelection(item: ApprovalItem, selection: Selection) {
  const count = entriesOf(item).filter(entry => isSelected(selection, entry)).length
  const isSelectedAll = count === item.list.length
  return {isSelectedAll, isSelectedPartial: !isSelectedAll && count > 0}
}

export function selectApprovals(name: SelectionName, entries: readonly ContractApprovalListItem[], isOn: boolean) {
  const selection = {...store.get(approvalRevokeMapsAtom)[name]}
  for (const entry of entries) {
    if (isOn) selection[encodeApprovalSpenderKey(entry)] = entry
    else delete selection[encodeApprovalSpenderKey(entry)]
  }
  store.set(approvalRevokeMapsAtom, maps => ({...maps, [name]: selection}))
}

/** The sheet of an item starts with what its tab has ticked of it. */
export function startFocusApprovalRevokes(item: ApprovalItem) {
  const ofTab = store.get(approvalRevokeMapsAtom)[item.type === 'contract' ? 'contract' : 'assets']
  const ticked = entriesOf(item).filter(entry => isSelected(ofTab, entry))
  resetRevokeMaps('focusing')
  selectApprovals('focusing', ticked, true)
}

/** Without a name all of them. */
export function resetRevokeMaps(name?: SelectionName) {
  store.set(approvalRevokeMapsAtom, maps => (name ? {...maps, [name]: {}} : NOTHING))
}
