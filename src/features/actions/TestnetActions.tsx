/*
 * Shows a transaction on a custom network as an approval made of fixed parts and raw data. The
 * panel gets a constant notice in place of balance changes and no rule findings, the card gets a
 * fixed title with only the chain line inside, and a second card prints the request as indented
 * JSON.
 */
import {useTranslation} from 'react-i18next'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ActionCard} from './panel/ActionCard'
import {ActionPanel} from './panel/ActionPanel'
import {SimulationNotSupported} from './panel/BalanceChange'
import {ChainLine} from './panel/ChainLine'
import {MessageCard} from './panel/MessageCard'
import type {RequestProps} from './panel/RequestProps'
import {jsonText} from './panel/rawRequest'

interface TestnetActionsProps extends RequestProps {
  chain: Chain
  /** As it will be signed. */
  raw: ApiTx
  isSpeedUp?: boolean
}

/** A transaction on a custom network. Nobody can simulate or decode it, so it is shown as it is. */
export function TestnetActions({chain, raw, isSpeedUp, origin, originLogo, account}: TestnetActionsProps) {
  const {t} = useTranslation()
  // `selector` receives the whole call data, not a cut prefix, and `account` goes along with it.
  return (
    <ActionPanel origin={origin} originLogo={originLogo} chain={chain} balanceChange={<SimulationNotSupported />}>
      <ActionCard
        title={t('page.signTx.unknownActionType')}
        isSpeedUp={isSpeedUp}
        undecoded={{data: {chainId: chain.serverId, selector: raw.data}, account}}
        raw={raw}
      >
        <ChainLine chain={chain} />
      </ActionCard>
      <MessageCard title={t('page.customTestnet.signTx.title')} message={jsonText(raw, 2)} />
    </ActionPanel>
  )
}
