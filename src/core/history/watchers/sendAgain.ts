/** A push can be lost: the phone was in a lift, or the app was ended. All later payments would wait for that one. */

import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import {readPushFailure, wouldFail} from '@/core/chains/pushFailure'
import {receipts, requestChain, transactionHistoryService, transactionWatcherService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChainByID} from '@/core/foundation/chains/findChain'
import {isFresh} from '@/core/foundation/isFresh'
import {PAYMENT_KINDS} from '@/core/provider/push/paymentKinds'
import {pushSigned, routeOfKept} from '@/core/provider/push/pushSigned'
import {signedAgain} from '@/core/provider/push/signedTransaction'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {Resendable} from '../sent/TransactionHistoryService'

const PAUSE_MS = 5000
/** A node that has a transaction may forget it. */
const KNOWN_FOR_MS = 30_000
/** Of what no node has. Later the person has paid in another way, or has forgotten it. */
const LONGEST_WAIT_MS = 24 * 3_600_000
/** Once those before it are mined, a node that has held it unseen soon mines it. */
const MINED_WITHIN_MS = 60_000
/** What a trade pays out at least is as old as its quote. */
const LONGEST_TRADE_WAIT_MS = 5 * 60_000
const TRADES: readonly (keyof ParsedActionData)[] = [
  'swap',
  'multiSwap',
  'swapLimitPay',
  'crossToken',
  'crossSwapToken',
]

/** By hash, when a transaction was last looked at, if it needs no other look for a while. */
const lookedAt = new Map<string, number>()
/** By hash, when a transaction last waited for those before it. */
const waitedAt = new Map<string, number>()

/** For the life of the process. */
export function startSendingAgain() {
  setInterval(() => void sendAgain(), PAUSE_MS)
}

/** One look at all that was confirmed and is not mined. A silent node holds up no other transaction. */
export async function sendAgain() {
  const sent = transactionHistoryService.getResendable()
  await Promise.all(sent.filter(({hash}) => !isFresh(lookedAt.get(hash) ?? 0, KNOWN_FOR_MS)).map(look))
}

async function look(tx: Resendable) {
  lookedAt.set(tx.hash, Date.now())
  const isSettled = await follow(tx).catch(reportError)
  if (!isSettled) lookedAt.delete(tx.hash)
}

/** False if it waits for those before it. */
async function follow(tx: Resendable): Promise<boolean> {
  const chain = findChainByID(tx.chainId)
  if (!chain) return true
  const rivals = transactionHistoryService.getMinableHashes(tx).filter(hash => hash !== tx.hash)
  const known = await receipts.findKnown(chain, [tx.hash, ...rivals])
  if (known) transactionHistoryService.noteTaken(known)
  if (known === tx.hash) return true
  const mined = await receipts.countMined(chain, tx.address)
  // The nonce is used, and the watcher learns by what.
  if (mined > tx.nonce) return true
  if (mined < tx.nonce) {
    waitedAt.set(tx.hash, Date.now())
    return false
  }
  // What it was to speed up or cancel can still be mined, so for this it is never too late.
  const isLate = !known && isTooLate(tx)
  // Whoever fills a skipped nonce may release it, and would read that nothing was paid.
  if (isLate && isFresh(waitedAt.get(tx.hash) ?? 0, MINED_WITHIN_MS)) return false
  const refusal = isLate ? t('background.error.sentTooLate') : await trySend(tx, chain)
  if (refusal && isWanted(tx)) giveUp(tx, refusal, known !== undefined)
  return true
}

function isTooLate({createdAt, takenAt, action, $ctx}: Resendable): boolean {
  const {category} = $ctx?.ga ?? {}
  const isTrade = TRADES.some(kind => action?.actionData[kind]) || (category && PAYMENT_KINDS[category]?.isTrade)
  if (isTrade && !isWithin(LONGEST_TRADE_WAIT_MS, createdAt)) return true
  return !isWithin(LONGEST_WAIT_MS, createdAt) && !isWithin(LONGEST_WAIT_MS, takenAt)
}

/** A phone whose clock was set meanwhile may have noted a time to come. */
function isWithin(duration: number, notedAt = 0): boolean {
  return Math.abs(Date.now() - notedAt) <= duration
}

/** Sends the very same bytes, which can be mined only once. Tells why the chain does not take them. */
async function trySend(tx: Resendable, chain: Chain): Promise<string | undefined> {
  if (await isPointless(tx, chain)) return t('background.error.wouldFail')
  const signed = signedAgain(tx)
  if (!signed || !isWanted(tx)) return undefined
  try {
    await pushSigned(signed, routeOfKept(tx.route, chain))
  } catch (error) {
    const {means, said} = readPushFailure(error)
    if (means === 'refused') return said
    reportError(error)
  }
  return undefined
}

/**
 * It would only cost its gas, as when another owner has executed a Safe's payment meanwhile. Whoever says so must have
 * counted as many transactions: once this very payment is mined it would fail a second time, and nodes may learn that late.
 */
async function isPointless({nonce, rawTx: {from, to, value, data}}: Resendable, chain: Chain): Promise<boolean> {
  const ask = (method: string, subject: unknown) => requestChain(chain, {method, params: [subject, 'latest']})
  const fails = await ask('eth_call', {from, to, value, data}).then(() => false, wouldFail)
  return fails && Number(await ask('eth_getTransactionCount', from)) === nonce
}

/** The person may have cancelled, sped up or cleared it while the chain was asked. */
function isWanted({hash}: Resendable): boolean {
  return transactionHistoryService.getResendable().some(tx => tx.hash === hash)
}

function giveUp(tx: Resendable, reason: string, isRivalKnown: boolean) {
  if (isRivalKnown) {
    transactionHistoryService.removeUnsent(tx.hash)
  } else {
    // Another node may have kept what these have dropped. Who reads "Failed" would pay again.
    if (isWithin(LONGEST_WAIT_MS, tx.takenAt)) return
    transactionHistoryService.giveUp(tx)
    transactionWatcherService.removeLocalPendingTx(tx)
  }
  tellUnsent({category: tx.$ctx?.ga?.category, error: new Error(reason)})
}
