/*
 * Turns the actions of an address into the buttons to show, with a different set for a Safe. Other
 * accounts get their list back unchanged and no `moreSheet`. For a Safe, bridge and approvals
 * leave the row for the sheet, and queue and more take their place.
 */
import {useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {partition} from '@/core/foundation/lists'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useApprovalAlert} from '@/core/revoke/approvalAlerts'
import {useGnosisQueueTotalPending} from '@/core/safe/hooks/safeQueries'
import {RcIconMore} from '@/ui/icons/commonIcons'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {RcIconQueue} from '../homeIcons'
import type {AddressAction} from './useAddressActions'

/** A Safe has buttons for its queue and for a sheet, into which two of the actions move. Others keep all theirs. */
export function useSafeActions(account: Account, actions: AddressAction[]) {
  const isSafe = account.type === KEYRING_TYPE.GnosisKeyring
  // Only a Safe passes its address, because the hook has to run for other accounts too.
  const {total, hasFailed, refreshAsync} = useGnosisQueueTotalPending({address: isSafe ? account.address : undefined})
  const {approvalRiskAlert, loadApprovalStatus} = useApprovalAlert({account})
  const [isOpen, setIsOpen] = useState(false)
  useWhileInFront(refreshAsync)
  // Must stay below all the hooks, since their number may not change between renders.
  if (!isSafe) return {buttons: actions}

  function openMore() {
    void loadApprovalStatus()
    setIsOpen(true)
  }

  const openQueue = () =>
    naviPush(RootNames.StackTransaction, {screen: RootNames.GnosisTransactionQueue, params: {account}})
  const [moved, kept] = partition(actions, ({name}) => name === 'bridge' || name === 'approvals')
  // '-' stands in for a total that is no number, and so gives no badge.
  const waiting = total === '-' ? undefined : total
  const buttons: AddressAction[] = [
    ...kept,
    {name: 'queue', Icon: RcIconQueue, run: openQueue, badge: hasFailed ? '!' : waiting},
    {name: 'more', Icon: RcIconMore, run: openMore, badge: approvalRiskAlert},
  ]
  // Bridge precedes approvals in the incoming list, so the reversal puts approvals first in the
  // sheet.
  return {buttons, moreSheet: {visible: isOpen, actions: moved.reverse(), onClose: () => setIsOpen(false)}}
}
