/*
 * Sends the figures of a signing to statistics and, for texts, to analytics as well. A confirmed
 * transaction goes to statistics alone. reportSignText sends the analytics event and then leaves
 * the statistics half to countSignText, which the waiting screen calls by itself when a message
 * starts.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {stats} from '@/core/foundation/reports/stats'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import {commonFigures, newTxStats} from '@/core/provider/push/signingStats'

type SignTextStep = 'createSignText' | 'startSignText' | 'cancelSignText' | 'completeSignText'

export function networkTypeOf(chain: Chain | undefined) {
  // An undefined chain counts as integrated, because only a true isTestnet gives the other label.
  return chain?.isTestnet ? 'Custom Network' : 'Integrated Network'
}

/** The person has confirmed a transaction. */
export function reportSignTransaction(attempt: Parameters<typeof newTxStats>[0]) {
  // Later spreads win, so an attempt without an explain reports preExecSuccess as true, whatever
  // commonFigures gave.
  stats.report('signTransaction', {
    ...commonFigures(newTxStats(attempt)),
    ...(!attempt.explain && {preExecSuccess: true}),
    networkType: networkTypeOf(attempt.chain),
  })
}

export function countSignText(step: SignTextStep, {type, brandName}: KeyringAccount, method: unknown) {
  stats.report(step, {type: brandName, category: getKRCategoryByType(type), method})
}

/** A step on the screen of a text or of typed data, for statistics and analytics. */
export function reportSignText(step: SignTextStep, account: KeyringAccount, method: string) {
  const label = [getKRCategoryByType(account.type), account.brandName].join('|')
  void matomoRequestEvent({category: 'SignText', action: step, label, transport: 'beacon'})
  countSignText(step, account, method)
}
