/*
 * Puts a parsed transaction into words for the queue. One part picks the address whose protocol
 * matters, and the other takes that protocol, once known, and builds the translated sentence. Both
 * accept a transaction in which no action was recognized.
 */
import type {Protocol} from '@/core/actions/ActionRequireData'
import type {ActionType, KnownAction, RemoteAction} from '@/core/foundation/api/records/actions'
import type {ParsedTx} from '@/core/foundation/api/records/transactions'
import {splitNumberByStep} from '@/core/foundation/format/numbers'
import {isRecord} from '@/core/foundation/isRecord'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {Translate} from '@/i18n'

/** From so many whole tokens on, an approval reads as unlimited. */
const UNLIMITED = 1_000_000_000

/** The address whose protocol the sentence names or shows: the spender, else the contract that is called. */
export function partyOf({action, contract_call}: ParsedTx): string | undefined {
  const data = action && 'data' in action ? action.data : undefined
  // Without action data there is no party, even if a contract is called.
  if (!isRecord(data)) return undefined
  return 'spender' in data ? String(data.spender) : contract_call?.contract.id
}

/** What a queued transaction does, in one sentence. */
export function describeQueuedTx(
  {action, contract_call}: ParsedTx,
  protocol: Protocol | null | undefined,
  t: Translate,
) {
  if (isKind(action, 'send_token')) {
    const {token} = action.data
    return `${t('page.safeQueue.action.send')} ${splitNumberByStep(token.amount)} ${getTokenSymbol(token)}`
  }
  // Approving and revoking share their names, but a revocation returns before the amount is looked
  // at.
  if (isKind(action, 'approve_token') || isKind(action, 'revoke_token')) {
    const {token} = action.data
    // A protocol that is still loading, was not found or has an empty name reads as unknown.
    const names = {token: getTokenSymbol(token), protocol: protocol?.name || t('page.safeQueue.unknownProtocol')}
    if (action.type === 'revoke_token') return t('page.safeQueue.cancelExplain', names)
    // The limit itself counts as unlimited: 999,999,999 tokens are written out, 1,000,000,000 are
    // not.
    const counts = token.amount < UNLIMITED ? splitNumberByStep(token.amount) : t('page.safeQueue.unlimited')
    return t('page.safeQueue.approvalExplain', {...names, counts})
  }
  if (isKind(action, 'cancel_tx')) return t('page.safeQueue.action.cancel')
  // Whatever has no sentence of its own shows the called function's name, and an empty name counts
  // as none.
  return contract_call?.func || t('page.safeQueue.unknownTx')
}

/**
 * Narrows the action's type so that its data can be read without a cast. A null action matches no
 * kind.
 */
function isKind<Type extends ActionType>(
  action: RemoteAction | null,
  type: Type,
): action is RemoteAction & KnownAction<Type> {
  return action?.type === type
}
