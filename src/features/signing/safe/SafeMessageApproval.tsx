import {type ComponentProps, useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {messageOf} from '@/core/foundation/errors'
import {identityOf, type SafeMessageContent} from '@/core/safe/client/safeRecords'
import {handOverMessage} from '@/core/safe/signing/ownerHandOver'
import {chainOfMessage, safeMessageOfRequest} from '@/core/safe/signing/safeMessageOfRequest'
import {useCheckCurrentSafeMessage} from '@/core/safe/signing/useCheckCurrentSafeMessage'
import {USER_REJECTED, useApproval, useOwnApproval} from '@/core/signing/approval/useApproval'
import {reportSignText} from '@/core/signing/wait/signingReports'
import {toast} from '@/ui/toast/toast'
import {positions} from '@/ui/toast/toasts'
import {MessageApproval} from '../message/MessageApproval'
import {GnosisSameMessageModal} from './GnosisSameMessageModal'
import {OwnerSheets} from './OwnerSheets'
import {useLateRefusal} from './useLateRefusal'

type MessageProps = Omit<ComponentProps<typeof MessageApproval>, 'otherSigner'>

/** The approval of a Safe's text or typed data: one of its owners signs it into the queue. */
export function SafeMessageApproval(props: MessageProps) {
  const {t} = useTranslation()
  const {params = {}} = useOwnApproval().data
  const content = safeMessageOfRequest(props.message, params)
  const chain = chainOfMessage(props.message, props.origin, params)
  if (content !== undefined && chain) {
    return <SignableMessage {...props} content={content} chain={chain} isFromQueue={!!params.$ctx?.isViewGnosisSafe} />
  }
  const cantProcessReason = t(chain ? 'page.signTypedData.safeCantSignTypedData' : 'page.signTx.unknownChain')
  return <MessageApproval {...props} otherSigner={{cantProcessReason}} />
}

interface SignableMessageProps extends MessageProps {
  content: SafeMessageContent
  chain: Chain
  isFromQueue: boolean
}

function SignableMessage({content, chain, isFromQueue, ...props}: SignableMessageProps) {
  const {account, message} = props
  const [, resolveApproval, rejectApproval] = useApproval()
  const {data: safe, error} = useCheckCurrentSafeMessage(account.address, chain, content)
  const [isPicking, setIsPicking] = useState(false)
  const failure = error ? messageOf(error) : undefined
  useEffect(() => (failure ? toast.show(failure, {position: positions.CENTER}) : undefined), [failure])
  useLateRefusal(failure)

  function cancel() {
    reportSignText('cancelSignText', account, message.signTextMethod)
    void rejectApproval(USER_REJECTED)
  }

  function handOver(owner: KeyringAccount, {safeInfo, confirmations}: NonNullable<typeof safe>) {
    const result = handOverMessage(owner, {safe: identityOf(safeInfo, chain.id), message: content, isFromQueue})
    const missing = safeInfo.threshold - confirmations.length - 1
    // With the last one the site has its answer.
    return {...result, missingConfirmations: isFromQueue || !missing ? undefined : missing}
  }

  return (
    <>
      <MessageApproval {...props} otherSigner={{onSubmit: safe && (() => setIsPicking(true))}} />
      {safe && (
        <OwnerSheets
          visible={isPicking}
          safeInfo={safe.safeInfo}
          chain={chain}
          confirmations={safe.confirmations}
          handOver={owner => handOver(owner, safe)}
          onClose={() => setIsPicking(false)}
          onCancel={cancel}
        />
      )}
      <GnosisSameMessageModal
        visible={safe?.preparedSignature !== undefined}
        onConfirm={() => resolveApproval(safe?.preparedSignature)}
        onCancel={() => rejectApproval('')}
      />
    </>
  )
}
