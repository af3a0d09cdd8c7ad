import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import type {RawTx} from '@/core/history/sent/txRecords'
import {buildTx} from '../apiApprovals'
import type {ContractApprovalListItem} from '../approvals/ApprovalItem'
import {toRevokeItem} from './RevokeItem'
import {untickRevoked} from './revokeSelection'

/** Once the app has been ended, only the history knows which revokes are on their way. */
export async function untickPending(entries: readonly ContractApprovalListItem[], account: KeyringAccount) {
  const {pendings} = transactionHistoryService.getList(account.address)
  if (!pendings.length) return
  const calls = new Set(pendings.map(({maxGasTx}) => callOf(maxGasTx.rawTx)))
  const isPending = (entry: ContractApprovalListItem) =>
    buildTx(toRevokeItem(entry), account).then(
      tx => calls.has(callOf(tx)),
      () => false,
    )
  const answers = await Promise.all(entries.map(isPending))
  untickRevoked(
    account.address,
    entries.filter((_, index) => answers[index]),
  )
}

const callOf = ({chainId, to, data}: Pick<RawTx, 'chainId' | 'to' | 'data'>) =>
  [Number(chainId), to, data].join().toLowerCase()
