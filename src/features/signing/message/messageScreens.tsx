import {useTranslation} from 'react-i18next'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {type Message, readText, readTypedData} from '@/core/signing/message/readMessage'
import type {ApprovalScreenProps} from '../ApprovalScreenProps'
import {Refusal} from '../refusal/refusals'
import {SafeMessageApproval} from '../safe/SafeMessageApproval'
import {MessageApproval} from './MessageApproval'

export function SignText({params, ...asker}: ApprovalScreenProps) {
  return <SignMessage {...asker} message={readText(params)} />
}

export function SignTypedData({params, ...asker}: ApprovalScreenProps) {
  return <SignMessage {...asker} message={readTypedData(params)} />
}

function SignMessage({
  message,
  account,
  origin,
}: Omit<ApprovalScreenProps, 'params'> & {message?: Message | undefined}) {
  const {t} = useTranslation()
  if (!account) return <Refusal reason={t('background.error.noCurrentAccount')} />
  if (!message) return <Refusal reason={t('page.signText.noText')} />
  const Screen = account.type === KEYRING_TYPE.GnosisKeyring ? SafeMessageApproval : MessageApproval
  return <Screen message={message} account={account} origin={origin} />
}
