import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {USER_REJECTED, useApproval} from '@/core/signing/approval/useApproval'
import type {Message} from '@/core/signing/message/readMessage'
import {useMessageReview} from '@/core/signing/message/useMessageReview'
import {handOverRecord} from '@/core/signing/wait/handOverRecord'
import {reportSignText} from '@/core/signing/wait/signingReports'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {FooterBar} from '../footer/FooterBar'
import {SignFrame} from '../frame/SignFrame'
import {usePrepareSigner} from '../frame/usePrepareSigner'
import {Refusal} from '../refusal/refusals'
import {MessagePanel} from './MessagePanel'

interface MessageApprovalProps {
  message: Message
  account: KeyringAccount
  origin: string
  /** For an account that others sign for. Sign waits while there is no `onSubmit`. */
  otherSigner?: {onSubmit?: (() => void) | undefined; cantProcessReason?: string}
}

/** Shows a text or typed data with what it would do, and has the person decide whether to sign it. */
export function MessageApproval({message, account, origin, otherSigner}: MessageApprovalProps) {
  const {signTextMethod} = message
  const {t} = useTranslation()
  const [, resolveApproval, rejectApproval] = useApproval()
  const prepareSigner = usePrepareSigner(account)
  const {status, judged, reply, risk, retry} = useMessageReview(message, account.address, origin)

  // All findings are ignored, and one still holds.
  const isBanned = risk.hasUnProcessSecurityResult && !risk.securityLevel

  useEffect(() => reportSignText('createSignText', account, signTextMethod), [account, signTextMethod])

  async function handleAllow() {
    if (!(await prepareSigner())) return
    const handOver = handOverRecord(account, {signTextMethod})
    // A waiting screen reports the start itself.
    if (!handOver) reportSignText('startSignText', account, signTextMethod)
    await resolveApproval(handOver ?? {})
  }

  function handleCancel() {
    reportSignText('cancelSignText', account, signTextMethod)
    void rejectApproval(USER_REJECTED)
  }

  if (status === 'error') return <Refusal reason={t('page.securityEngine.unknownResult')} />
  return (
    <SignFrame
      footer={
        <FooterBar
          account={account}
          chain={message.type === 'typed_data' ? message.chain : undefined}
          risk={risk}
          cantProcessReason={isBanned ? t('page.signText.forbidden') : otherSigner?.cantProcessReason}
          disabledProcess={status !== 'success' || (otherSigner !== undefined && !otherSigner.onSubmit)}
          onSubmit={otherSigner?.onSubmit ?? handleAllow}
          onCancel={handleCancel}
        />
      }
    >
      {judged ? <MessagePanel {...{message, judged, reply, account, origin}} onRetry={retry} /> : <Placeholder />}
    </SignFrame>
  )
}

function Placeholder() {
  const colors = useThemeColors()
  return (
    <View aria-busy>
      <CustomSkeleton speed={700} style={{height: 400, backgroundColor: colors['neutral-card-1']}} />
    </View>
  )
}
