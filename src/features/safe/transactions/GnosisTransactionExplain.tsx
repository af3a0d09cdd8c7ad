import {skipToken, useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {getProtocol} from '@/core/actions/getProtocol'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {useQueuedTxParse} from '@/core/safe/hooks/useQueuedTxParse'
import {describeQueuedTx, partyOf} from '@/core/safe/queue/describeQueuedTx'
import {isDelegateCall} from '@/core/signing/transaction/QueuedSafeTx'
import {RcIconWarningCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ExplainLine, type ViewAction} from '../cards/ExplainLine'

const RcIconUser = glyphIcon('userRound')

interface GnosisTransactionExplainProps extends ViewAction {
  record: SafeTransactionRecord
  safe: string
  chain: Chain
  canExec: boolean
}

/** What a queued transaction does. The data of a delegate call does not tell that, however harmless it looks. */
export function GnosisTransactionExplain(props: GnosisTransactionExplainProps) {
  const {record, canExec, onView, isViewLoading} = props
  const {t} = useTranslation()
  const colors = useThemeColors()
  if (!isDelegateCall(record)) return <CallExplain {...props} />
  return (
    <ExplainLine
      text={t('page.safeQueue.delegateCall')}
      icon={<RcIconWarningCC color={colors['red-default']} />}
      isHighlighted={canExec}
      onView={onView}
      isViewLoading={isViewLoading}
    />
  )
}

function CallExplain({record, safe, chain, canExec, ...view}: GnosisTransactionExplainProps) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const {data: parsed, isError} = useQueuedTxParse(safe, chain, record)
  const protocol = useProtocol(parsed && partyOf(parsed), chain)
  const line = {...view, isHighlighted: canExec}
  if (!parsed) return <ExplainLine {...line} text={isError ? t('page.safeQueue.unknownTx') : undefined} />

  const logo = protocol?.logo_url ? <AssetAvatar logo={protocol.logo_url} size={24} /> : undefined
  const icon = parsed.action?.type === 'send_token' ? <RcIconUser color={colors['neutral-foot']} /> : logo
  return <ExplainLine {...line} icon={icon} text={describeQueuedTx(parsed, protocol, t)} />
}

/** A look-up that fails leaves the protocol unknown. */
function useProtocol(address: string | undefined, {serverId}: Chain) {
  return useQuery({
    queryKey: ['protocol-of-address', address, serverId],
    queryFn: address ? async () => getProtocol((await openapi.addrDesc(address)).desc.protocol, serverId) : skipToken,
  }).data
}
