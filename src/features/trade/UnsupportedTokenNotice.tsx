import {useTranslation} from 'react-i18next'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {useAddrDescription} from '@/core/recipients/useAddrDescription'
import {unsupportedReason} from '@/core/send/unsupportedReason'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NoticeText} from './TradeNotice'

interface UnsupportedTokenNoticeProps {
  recipient: string
  token: TokenItem | undefined
  /** What is known of the recipient already. */
  description?: AddrDescription
}

/** Warns of a token that may be lost at its recipient, or that nobody could tell whether it is. */
export function UnsupportedTokenNotice({recipient, token, description}: UnsupportedTokenNoticeProps) {
  const {t} = useTranslation()
  const {data, isFetching, refetch} = useAddrDescription(description ? undefined : recipient)
  const known = description ?? data
  if (!token || (!known && isFetching)) return null
  if (!known) return <LoadFailure message={t('page.confirmAddress.notChecked')} onRetry={refetch} />
  const reason = unsupportedReason(token, known)
  return reason ? <NoticeText>{t(reason)}</NoticeText> : null
}
