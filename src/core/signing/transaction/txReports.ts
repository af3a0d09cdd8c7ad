import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {stats} from '@/core/foundation/reports/stats'
import type {ReviewedPreExec} from '@/core/history/sent/txRecords'
import {commonFigures, newTxStats} from '@/core/provider/push/signingStats'
import {toType} from '@/core/recipients/toType'
import {networkTypeOf, reportSignTransaction} from '../wait/signingReports'
import type {TxUnderApproval} from './TxUnderApproval'

/** The approval has opened. */
export function reportCreateTransaction(tx: TxUnderApproval) {
  countCreateTransaction(tx)
  reportStep('init', tx)
}

export function countCreateTransaction(tx: Pick<TxUnderApproval, 'account' | 'chain' | '$ctx'>) {
  const {preExecSuccess: _, ...figures} = commonFigures(newTxStats({...tx, explain: undefined}))
  stats.report('createTransaction', {
    ...figures,
    swapUseSlider: tx.$ctx?.ga?.swapUseSlider ?? '',
    ...(tx.chain.isTestnet && {networkType: networkTypeOf(tx.chain)}),
  })
}

/** For accounts without a waiting screen, which would report it. */
export function reportSubmit(tx: TxUnderApproval, explain: ReviewedPreExec | undefined) {
  reportSignTransaction({...tx, explain})
  reportStep('Submit', tx)
}

/** To what kind of address the app's send goes. */
export async function reportSendUsage({request, $ctx}: TxUnderApproval, facts: ActionRequireData | null) {
  const toAddress = $ctx?.ga?.toAddress
  if (!request.isSend || typeof toAddress !== 'string') return
  const kind = await toType(toAddress, Boolean(facts?.cex))
  const list = facts?.onTransferWhitelist ? 'Whitelist' : 'NotWhitelist'
  await matomoRequestEvent({category: 'Send Usage', action: `Send_${kind}_${list}`})
}

function reportStep(action: 'init' | 'Submit', {chain, account}: TxUnderApproval) {
  const label = chain.isTestnet ? networkTypeOf(chain) : account.brandName
  void matomoRequestEvent({category: 'Transaction', action, label})
}
