import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {stats} from '@/core/foundation/reports/stats'
import type {RequestContext, SigningTxRecord} from '@/core/history/sent/txRecords'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import type {RequestStatsData} from '../approval/ApprovalTask'

interface Attempt {
  account: KeyringAccount
  chain: Chain
  explain: SigningTxRecord['explain']
  $ctx?: RequestContext | undefined
}

/** Figures about one signature before anything has happened. */
export function newTxStats({account, chain, explain, $ctx}: Attempt): RequestStatsData {
  return {
    signed: false,
    signedSuccess: false,
    submit: false,
    submitSuccess: false,
    type: account.brandName,
    chainId: chain.serverId,
    category: getKRCategoryByType(account.type) ?? '',
    preExecSuccess: Boolean(explain?.pre_exec?.success && explain.calcSuccess),
    createdBy: $ctx?.ga ? 'ferno' : 'dapp',
    source: $ctx?.ga?.source ?? '',
    trigger: $ctx?.ga?.trigger ?? '',
    networkType: '',
    reported: false,
  }
}

export function reportFailedSubmit(figures: RequestStatsData) {
  stats.report('submitTransaction', {...commonFigures(figures), success: false})
}

/** Reports each record once. */
export function reportTxStats(figures: RequestStatsData | undefined) {
  if (!figures || figures.reported) return
  const common = commonFigures(figures)
  if (figures.signed) stats.report('signedTransaction', {...common, success: figures.signedSuccess})
  if (figures.submit) {
    stats.report('submitTransaction', {...common, success: figures.submitSuccess, networkType: ''})
  }
  figures.reported = true
}

export function commonFigures({type, chainId, category, preExecSuccess, createdBy, source, trigger}: RequestStatsData) {
  return {type, chainId, category, preExecSuccess, createdBy, source, trigger}
}
