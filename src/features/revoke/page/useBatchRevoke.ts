import type {Account} from '@/core/accounts/Account'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {isUserRejection} from '@/core/provider/ProviderError'
import {buildTx, revoke} from '@/core/revoke/apiApprovals'
import {useApprovalAlertCounts} from '@/core/revoke/approvalAlerts'
import type {ApprovalsPage} from '@/core/revoke/approvals/useApprovalsPage'
import {type RevokeItem, toRevokeItem} from '@/core/revoke/selection/RevokeItem'
import {isSelected, type Selection} from '@/core/revoke/selection/revokeSelection'
import {isSimulateError} from '@/core/signing/mini/miniErrors'
import {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
import {useAction} from '@/ui/hooks/useAction'

/** These cannot sign through the compact sheet. */
const NEEDS_FULL_APPROVAL: readonly string[] = [
  KEYRING_TYPE.KeystoneKeyring,
  KEYRING_TYPE.WatchAddressKeyring,
  KEYRING_TYPE.GnosisKeyring,
]

export type RevokeAction = ReturnType<typeof useBatchRevoke>

/** Revokes a selection in the way that suits the account and the number of approvals. */
export function useBatchRevoke(account: Account, {all, loadApprovals}: Pick<ApprovalsPage, 'all' | 'loadApprovals'>) {
  const {forceUpdate: refreshDangerCounts} = useApprovalAlertCounts(600_000)

  return useAction(async (selection: Selection) => {
    const list = Object.values(selection).map(toRevokeItem)
    const [first] = list
    if (!first) return
    if (NEEDS_FULL_APPROVAL.includes(account.type)) {
      refreshDangerCounts()
      const failure = await revoke({list, account})
      loadApprovals()
      if (failure && !isUserRejection(failure.error)) throw failure.error
    } else if (list.length === 1) {
      refreshDangerCounts()
      if (await revokeOne(first, account)) loadApprovals()
    } else {
      const spenders = all.assets.flatMap(asset => asset.list)
      const dataSource = spenders.filter(({$assetToken}) => isSelected(selection, $assetToken))
      navigate(RootNames.StackTransaction, {screen: RootNames.BatchRevoke, params: {dataSource, account}})
    }
  })
}

/** Tells whether it was sent. The sheet shows its own failures, all but a simulation that could not be made. */
async function revokeOne(item: RevokeItem, account: Account): Promise<boolean> {
  return sendMiniTransactions({txs: [await buildTx(item, account)], account}).then(
    () => true,
    error => (isSimulateError(error) ? Promise.reject(error) : false),
  )
}
