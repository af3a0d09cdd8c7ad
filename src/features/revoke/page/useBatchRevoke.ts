/*
 * Revokes the ticked approvals in one of three ways. Accounts without mini approval go through
 * `revoke` for the whole list, a single approval of the others goes through the mini signing
 * sheet, and several are handed to the batch screen. The first two untick what was sent and load
 * the approvals again; the third just navigates.
 */
import type {Account} from '@/core/accounts/Account'
import {isAccountSupportMiniApproval} from '@/core/accounts/accountUtils'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {isUserRejection} from '@/core/foundation/ProviderError'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {buildTx, REVOKE_GA, revoke} from '@/core/revoke/apiApprovals'
import type {ContractApprovalListItem} from '@/core/revoke/approvals/ApprovalItem'
import {revokeTitle} from '@/core/revoke/approvals/approvalTexts'
import type {ApprovalsPage} from '@/core/revoke/approvals/useApprovalsPage'
import {toRevokeItem} from '@/core/revoke/selection/RevokeItem'
import {isSelected, type Selection, untickRevoked} from '@/core/revoke/selection/revokeSelection'
import {isSimulateError} from '@/core/signing/mini/miniErrors'
import {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
import {useAction} from '@/ui/hooks/useAction'

export type RevokeAction = ReturnType<typeof useBatchRevoke>

/** Revokes a selection in the way that suits the account and the number of approvals. */
export function useBatchRevoke(account: Account, {all, loadApprovals}: Pick<ApprovalsPage, 'all' | 'loadApprovals'>) {
  return useAction(async (selection: Selection) => {
    const entries = Object.values(selection)
    const [first] = entries
    // Nothing ticked ends the run before anything is sent or loaded.
    if (!first) return
    if (!isAccountSupportMiniApproval(account.type)) {
      // Kept in a variable because the sent items are matched against it by identity further down.
      // Mapping again would make new objects, and none would match.
      const list = entries.map(toRevokeItem)
      const {sent, error} = await revoke({list, account})
      // Runs before the error is looked at, since some approvals may be gone even if a later one
      // failed.
      loadApprovals()
      // Positions in `list` and `entries` correspond: if `sent` holds just `list[0]` of three,
      // `entries[0]` alone is unticked and two stay for another try.
      const revoked = entries.filter((_, index) => sent.some(item => item === list[index]))
      untickRevoked(account.address, revoked)
      // Comes last, so that what was sent is unticked first. A refusal by the user ends the run
      // quietly.
      if (error && !isUserRejection(error)) throw error
    } else if (entries.length === 1) {
      if (!(await revokeOne(first, account))) return
      untickRevoked(account.address, entries)
      loadApprovals()
    } else {
      const spenders = all.assets.flatMap(asset => asset.list)
      // Filters the loaded approvals instead of passing on `entries`, so the batch follows the
      // order of the asset list, and a tick without a loaded approval adds nothing.
      const dataSource = spenders.filter(({$assetToken}) => isSelected(selection, $assetToken))
      navigate(RootNames.StackTransaction, {screen: RootNames.BatchRevoke, params: {dataSource, account}})
    }
  })
}

/**
 * Tells whether it was sent, or may have been. The sheet shows its own failures, all but a simulation that could not be
 * made.
 */
async function revokeOne(entry: ContractApprovalListItem, account: Account): Promise<boolean> {
  const txs = [await buildTx(toRevokeItem(entry), account)]
  // A `MaybeSentError` gives true, so the approval is unticked like a sent one; other failures
  // give false and leave the tick. Errors of `buildTx` above are not caught here and reach the
  // caller.
  return sendMiniTransactions({txs, account, ga: REVOKE_GA, title: revokeTitle(entry), shown: {}}).then(
    () => true,
    error => (isSimulateError(error) ? Promise.reject(error) : error instanceof MaybeSentError),
  )
}
