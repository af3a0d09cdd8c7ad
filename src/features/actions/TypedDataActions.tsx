import {useTranslation} from 'react-i18next'
import {getActionTypeText} from '@/core/actions/actionTitles'
import type {JudgedAction} from '@/core/actions/JudgedAction'
import type {ParsedTypedData} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import {textMember} from '@/core/foundation/isRecord'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {ActionLines} from './lines/ActionLines'
import {ActionCard} from './panel/ActionCard'
import {ActionPanel} from './panel/ActionPanel'
import {ActionView} from './panel/ActionView'
import {BalanceChangeWrapper} from './panel/BalanceChange'
import {ChainLine} from './panel/ChainLine'
import {MessageBox, MessageCard} from './panel/MessageCard'
import type {RequestProps} from './panel/RequestProps'
import {jsonText} from './panel/rawRequest'

interface TypedDataActionsProps extends RequestProps {
  /** Empty when nothing was parsed. */
  actions: readonly JudgedAction[]
  /** The findings about the site, when there is no action to bring them. */
  engineResults?: readonly SecurityEngineResult[]
  /** The one that the message names. Without one it is read as if it were for the site's chain. */
  chain?: Chain
  /** As it will be signed. */
  raw: unknown
  /** As it is shown. */
  message: string
  /** The remote API's reply. It may hold a simulation. */
  typedDataActionData?: ParsedTypedData | null
  /** Asks for the reply again, when it could not be had. */
  onRetry?: (() => unknown) | undefined
}

/** Says what signing typed data does. */
export function TypedDataActions(props: TypedDataActionsProps) {
  const {actions, engineResults, message, typedDataActionData: reply, origin, originLogo, account} = props
  const {t} = useTranslation()
  const [first] = actions
  return (
    <ActionPanel
      origin={origin}
      originLogo={originLogo}
      chain={props.chain}
      engineResults={first?.engineResults ?? engineResults}
      balanceChange={
        <BalanceChangeWrapper
          data={first?.actionData}
          balanceChange={reply?.pre_exec_result?.balance_change}
          preExecSuccess={reply?.pre_exec?.success}
          preExecVersion={reply?.pre_exec_result?.pre_exec_version}
          account={account}
        />
      }
    >
      {(first ? actions : [undefined]).map((action, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the actions of a request have no identity but their place
        <ActionItem key={index} {...props} action={action} />
      ))}
      <MessageCard title={t('page.signTx.typedDataMessage')} message={message} />
    </ActionPanel>
  )
}

function ActionItem(props: TypedDataActionsProps & {action?: JudgedAction}) {
  const {action, raw, message, origin, account, onRetry} = props
  const {t} = useTranslation()
  const data = action?.actionData
  const chain = props.chain ?? findChain({id: data?.chainId}) ?? CHAINS.ETH
  const isUnknown = !(data?.actionType || data?.common) || data.actionType === 'contractCall' || data.contractCall
  const card = {
    title: getActionTypeText(data, t),
    undecoded: isUnknown ? {data: {origin, text: message}, account} : undefined,
    raw,
  }

  // The remote API does not know custom networks, so its reading of their messages is not shown.
  if (chain.isTestnet) {
    return (
      <ActionCard {...card}>
        <MessageBox message={jsonText(raw, 2)} height={260} />
        <ActionLines lines={[]} engineResults={action?.engineResults ?? []} />
      </ActionCard>
    )
  }
  if (!action) return <ActionCard {...card}>{onRetry && <LoadFailure onRetry={onRetry} />}</ActionCard>
  const primaryType = textMember(raw, 'primaryType')
  return (
    <ActionCard {...card}>
      <ChainLine chain={chain} />
      <ActionView action={action} chain={chain} request={{type: 'typed_data', primaryType}} />
    </ActionCard>
  )
}
