import {useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {ApprovalResult} from '@/core/provider/flow/ApprovalResult'
import type {SafeBasicInfo, SafeConfirmation} from '@/core/safe/client/safeRecords'
import {useApproval} from '@/core/signing/approval/useApproval'
import {GnosisAdminFooterBarPopup} from './GnosisAdminFooterBarPopup'
import {GnosisDrawer} from './GnosisDrawer'

interface OwnerSheetsProps {
  visible: boolean
  safeInfo: SafeBasicInfo
  chain: Chain
  confirmations: readonly SafeConfirmation[]
  /** Gives the answer to the approval. */
  handOver: (owner: KeyringAccount) => ApprovalResult
  /** Back to the request. */
  onClose: () => void
  /** Refuses the request. */
  onCancel: () => void
}

/** The way from a Safe's sign button to an owner's waiting screen: who signs, then that owner's own footer. */
export function OwnerSheets({visible, chain, handOver, onClose, onCancel, ...picker}: OwnerSheetsProps) {
  const [getApproval, resolveApproval] = useApproval()
  const [owner, setOwner] = useState<KeyringAccount>()

  async function submit(signer: KeyringAccount) {
    if (!(await getApproval())) return
    await resolveApproval(handOver(signer))
    onClose()
  }

  // The sheet also goes once the approval has been answered.
  async function cancel() {
    onClose()
    if (await getApproval()) onCancel()
  }

  return (
    <>
      <GnosisDrawer {...picker} visible={visible} onCancel={onClose} onConfirm={setOwner} />
      {owner && (
        <GnosisAdminFooterBarPopup
          visible={visible}
          owner={owner}
          chain={chain}
          onSubmit={() => submit(owner)}
          onCancel={cancel}
        />
      )}
    </>
  )
}
