/*
 * Warns when the account is a Safe whose address may not be able to take the token on the other
 * chain. The address description is looked up first and then judged by `unsupportedReason`
 * together with the token.
 */
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {useAddrDescription} from '@/core/recipients/useAddrDescription'
import {unsupportedReason} from '@/core/send/unsupportedReason'
import {NoticeText} from '@/features/trade/TradeNotice'
import {LoadFailure} from '@/ui/components/LoadFailure'

interface ReceiverNoticeProps {
  account: Account | null
  toToken: TokenItem | undefined
}

/** A transfer arrives at the sender's own address. That of a Safe may belong to nobody on the other chain. */
export function ReceiverNotice({account, toToken}: ReceiverNoticeProps) {
  const {t} = useTranslation()
  // Other account types give undefined, and the notice stays empty for them.
  const safe = account?.type === KEYRING_CLASS.GNOSIS ? account.address : undefined
  const {data, isFetching, refetch} = useAddrDescription(safe)
  // Undefined data means no answer so far, which shows nothing. Data that is empty but defined
  // counts as a failed check: it offers a retry, and hides while that is fetching.
  if (!safe || !toToken || data === undefined || (!data && isFetching)) return null
  if (!data) return <LoadFailure message={t('page.confirmAddress.notChecked')} onRetry={refetch} />
  const reason = unsupportedReason(toToken, data)
  return reason ? <NoticeText>{t(reason)}</NoticeText> : null
}
