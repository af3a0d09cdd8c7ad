import {isAnswerLost, NO_ANSWER, wordsOf} from '@/core/foundation/api/fetchBody'
import {messageOf} from '@/core/foundation/errors'
import {type TextKey, t} from '@/i18n'

interface Refusal {
  words: RegExp
  /** Taken: it has this very transaction. Doubtful: it may have it, or would take it later. */
  means: 'taken' | 'doubtful' | 'refused'
  /** For the person, where the node's own words would not do. */
  text?: NameIn<TextKey>
  /** What another try has to change. "replace" cancels another payment by a higher gas price. */
  retry?: 'gasPrice' | 'nonce' | 'replace'
}

type NameIn<Key> = Key extends `page.signTx.errorRetry.${infer Name}` ? Name : never

/** What nodes say when they do not take a transaction: each kind has its own words. The first row that matches counts. */
const REFUSALS: readonly Refusal[] = [
  {
    words: /already ?known|\bknown transaction|same hash|tx already (in|exists)/i,
    means: 'taken',
    text: 'alreadySubmitted',
  },
  {words: /insufficient funds for gas/i, means: 'refused', text: 'insufficient'},
  {words: /replacement transaction underpriced/i, means: 'refused', text: 'replacesPending', retry: 'replace'},
  {words: /transaction underpriced/i, means: 'refused', text: 'gasPriceTooLow', retry: 'gasPrice'},
  {words: /less than block base fee/i, means: 'refused', text: 'gasPriceTooLow', retry: 'gasPrice'},
  {words: /nonce too low/i, means: 'doubtful', text: 'nonceTooLow', retry: 'nonce'},
  {words: /nonce too high/i, means: 'doubtful', text: 'nonceTooHigh'},
  {words: /nonce|already/i, means: 'doubtful'},
  {words: /exceeds block gas limit/i, means: 'refused', text: 'gasExceedsBlockGasLimit'},
  {words: /invalid transaction|invalid sender/i, means: 'refused', text: 'InvalidTx'},
  {words: /intrinsic gas too low/i, means: 'refused', text: 'gasLimitTooLow'},
  {words: NO_ANSWER, means: 'doubtful'},
]

export type PushFailure = ReturnType<typeof readPushFailure>

/**
 * Reads why a transaction was not taken, whatever status the refusal came with. `said` names the reason to whoever reads
 * it again, and `message` tells it to the person. `nonce` is the one that a retry would use, in 0x-hex.
 */
export function readPushFailure(error: unknown, nonce?: string) {
  const all = wordsOf(error)
  const refusal = REFUSALS.find(({words}) => words.test(all))
  const means = refusal?.means ?? (isAnswerLost(error) ? 'doubtful' : 'refused')
  const said = all.split('\n').find(line => refusal?.words.test(line)) ?? messageOf(error)
  const message = refusal?.text
    ? t(`page.signTx.errorRetry.${refusal.text}`, {nonce: nonce ? Number(nonce) : ''})
    : said
  return {means, said, message, retry: refusal?.retry ?? (false as const)}
}

/** A call that only tries a transaction out has ended so. Any other failure of it says nothing about the transaction. */
export function wouldFail(error: unknown): boolean {
  return /revert|invalid opcode|insufficient funds/i.test(wordsOf(error))
}

/** Of several failures of one push, the one after which the transaction is most likely out. */
export function likeliestSent(errors: readonly unknown[]): unknown {
  const find = (meaning: Refusal['means']) => errors.find(error => readPushFailure(error).means === meaning)
  return find('taken') ?? find('doubtful') ?? errors[0]
}
