/*
 * Turns the judged actions of one transaction into a panel with one card per action. What concerns
 * the whole request, such as the site, the findings and the balance change, is given once to the
 * panel, while each card gets its own action plus the shared raw transaction and simulation
 * details. The panel's findings and the balance change's action data come from the first action.
 */
import {useTranslation} from 'react-i18next'
import {getActionTypeText} from '@/core/actions/actionTitles'
import type {JudgedAction} from '@/core/actions/JudgedAction'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {Optional} from '@/core/foundation/lists'
import {ActionCard} from './panel/ActionCard'
import {ActionPanel} from './panel/ActionPanel'
import {ActionView} from './panel/ActionView'
import {BalanceChangeWrapper} from './panel/BalanceChange'
import {ChainLine} from './panel/ChainLine'
import type {RequestProps} from './panel/RequestProps'
import type {Line} from './views/Line'
import {unsaidPaymentLine} from './views/unsaidPayment'

interface TransactionActionsProps extends RequestProps {
  /** One transaction can do several things. */
  actions: readonly JudgedAction[]
  chain: Chain
  txDetail: Pick<PreExecResult, 'balance_change' | 'pre_exec' | 'pre_exec_version' | 'abi_str' | 'type_call'>
  /** As it will be signed. */
  raw: ApiTx
  /** The person changed the amount of an approval. The transaction must be explained again. Without it they cannot. */
  onChange: ((changes: {data: string}) => void) | undefined
  isSpeedUp?: boolean
}

/** Says what a transaction does. */
export function TransactionActions(props: TransactionActionsProps) {
  const {actions, chain, txDetail, raw, origin, originLogo, account} = props
  // Undefined when `actions` is empty, which is why the reads below use `?.`.
  const [first] = actions
  // Worked out from all actions together, but handed only to the card at index 0. With three
  // actions, the second and third get `false`, so the line is not repeated.
  const payment = unsaidPaymentLine(
    actions.map(({actionData}) => actionData),
    raw,
    chain,
  )
  return (
    <ActionPanel
      origin={origin}
      originLogo={originLogo}
      chain={chain}
      engineResults={first?.engineResults}
      balanceChange={
        <BalanceChangeWrapper
          data={first?.actionData}
          balanceChange={txDetail.balance_change}
          preExecSuccess={txDetail.pre_exec.success}
          preExecVersion={txDetail.pre_exec_version}
          account={account}
        />
      }
    >
      {actions.map((action, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the actions of a request have no identity but their place
        <ActionItem key={index} {...props} action={action} lastLine={index === 0 && payment} />
      ))}
    </ActionPanel>
  )
}

function ActionItem(props: TransactionActionsProps & {action: JudgedAction; lastLine: Optional<Line>}) {
  const {action, lastLine, chain, txDetail, raw, onChange, isSpeedUp, account} = props
  const {t} = useTranslation()
  // The action's own id wins, and the contract from `type_call` is used only when that id is null
  // or undefined. The address is used only in `call`, which reaches the card when the action is
  // flagged as a contract call.
  const contractAddress = action.requireData?.id ?? txDetail.type_call?.contract
  const call = {chainId: chain.serverId, contractAddress, selector: raw.data}
  return (
    <ActionCard
      title={getActionTypeText(action.actionData, t)}
      isSpeedUp={isSpeedUp}
      undecoded={action.actionData.contractCall && {data: call, account}}
      raw={raw}
      abi={txDetail.abi_str}
    >
      <ChainLine chain={chain} isShowRPCStatus />
      <ActionView
        action={action}
        chain={chain}
        request={{type: 'transaction', tx: raw, onChange}}
        lastLine={lastLine}
      />
    </ActionCard>
  )
}
