/** Values and details that many views share. */

import type {LookedUp, Lookup, SpenderRequireData} from '@/core/actions/ActionRequireData'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {TextKey} from '@/i18n'
import type {Fact, Value, Words} from './Line'

export function text(text: string | null | undefined): Value {
  return {type: 'text', text: text ?? ''}
}

export function words(key: TextKey, values: Record<string, string>): Words {
  return {type: 'words', key, values}
}

export function tokenAmount(token: TokenItem, amount = token.amount): Value {
  return {type: 'token', token, amount}
}

/** With the mark of a fake or a suspected scam. */
export function labelledAmount(token: TokenItem, amount: number | null = token.amount): Value {
  return {type: 'token', token, amount, isLabelled: true}
}

export function hasFailed(lookup: Lookup, {unanswered = []}: LookedUp): boolean {
  return unanswered.includes(lookup)
}

/** A failed look-up leaves a default in the record, which must not be shown as its answer. */
export function answerOf(lookup: Lookup, party: LookedUp, value: Value): Value {
  return hasFailed(lookup, party) ? {type: 'unknown'} : value
}

type Party = Partial<SpenderRequireData>

export function protocolFact(party: Party): Fact {
  const value = answerOf('description', party, {type: 'protocol', protocol: party.protocol})
  return {title: 'page.signTx.protocol', value}
}

export function interactionFact(party: Party): Fact {
  const value = answerOf('hasInteraction', party, {type: 'yesOrNo', isSo: party.hasInteraction})
  return {title: 'page.signTx.hasInteraction', value}
}

export function noteFact(address: string): Fact {
  return {title: 'page.signTx.addressNote', value: {type: 'addressNote', address}}
}
