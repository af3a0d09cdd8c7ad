import {isStrictHexString} from '@/core/foundation/format/address'
import {type TextKey, t} from '@/i18n'
import type {RetryUpdateType} from './txRetry'

type RetryKind = Exclude<RetryUpdateType, 'origin'>

/** What nodes say when they refuse a transaction. The first line that matches counts. */
const REFUSALS: readonly {keywords: string[]; text: TextKey; retry: RetryKind}[] = [
  {keywords: ['insufficient funds for gas'], text: 'page.signTx.errorRetry.insufficient', retry: false},
  {
    keywords: ['max fee per gas less than block base fee', 'transaction underpriced'],
    text: 'page.signTx.errorRetry.gasPriceTooLow',
    retry: 'gasPrice',
  },
  {keywords: ['nonce too low'], text: 'page.signTx.errorRetry.nonceTooLow', retry: 'nonce'},
  {keywords: ['nonce too high'], text: 'page.signTx.errorRetry.nonceTooHigh', retry: false},
  {keywords: ['already known'], text: 'page.signTx.errorRetry.alreadySubmitted', retry: false},
  {keywords: ['exceeds block gas limit'], text: 'page.signTx.errorRetry.gasExceedsBlockGasLimit', retry: false},
  {keywords: ['invalid transaction', 'invalid sender'], text: 'page.signTx.errorRetry.InvalidTx', retry: false},
  {keywords: ['intrinsic gas too low'], text: 'page.signTx.errorRetry.gasLimitTooLow', retry: false},
]

/** What to tell about a failed push, and what a retry would change. `nonce` is the one that it would use. */
export function getTxFailedResult(
  failure: string,
  {nonce}: {nonce?: string | number | undefined} = {},
): [message: string, retry: RetryKind] {
  const said = failure.toLowerCase()
  const refusal = REFUSALS.find(({keywords}) => keywords.some(keyword => said.includes(keyword)))
  if (!refusal) return [failure, false]
  const isReadable = typeof nonce === 'number' || isStrictHexString(nonce)
  return [t(refusal.text, {nonce: isReadable ? Number(nonce) : ''}), refusal.retry]
}
