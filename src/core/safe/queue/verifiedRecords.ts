import {firstOfEach, groupBy, largestFirst} from '@/core/foundation/lists'
import {
  identityOf,
  type SafeBasicInfo,
  type SafeConfirmation,
  type SafeMessageRecord,
  type SafeTransactionRecord,
} from '../client/safeRecords'
import {validateGnosisMessage} from '../facade/messages'
import {validateGnosisTransaction} from '../facade/transactions'
import {isAmong} from '../owners'
import {validateEOASign, validateETHSign, validateMessageSign} from '../signatures'

/** A Safe as its chain knows it. The service's records are held against this. */
export interface QueueSafe {
  info: SafeBasicInfo
  chainId: number
}

/** Transactions that compete for one nonce, the newest first. */
interface NonceGroup {
  nonce: number
  txs: SafeTransactionRecord[]
}

/**
 * Only what can still be executed and is true to its hash, by rising nonce, each with the confirmations that could be
 * checked. One that could not must not hide a payment, or it would be made again. Fails at an unreadable record.
 */
export async function verifiedTransactions(safe: QueueSafe, records: SafeTransactionRecord[]): Promise<NonceGroup[]> {
  const identity = identityOf(safe.info, safe.chainId)
  const genuine = records.filter(record => validateGnosisTransaction(identity, record, record.safeTxHash))
  const open = genuine.filter(({nonce}) => Number(nonce) >= safe.info.nonce)
  const distinct = firstOfEach(open, ({safeTxHash}) => safeTxHash)
  const checked = await Promise.all(distinct.map(record => withTrueConfirmations(safe, record)))
  const newestFirst = largestFirst(checked, ({submissionDate}) => Date.parse(submissionDate))
  const groups = groupBy(newestFirst, ({nonce}) => Number(nonce))
  return [...groups].map(([nonce, txs]) => ({nonce, txs})).sort((one, other) => one.nonce - other.nonce)
}

/** One for each owner: listed twice, one owner would count as two. */
async function withTrueConfirmations(safe: QueueSafe, record: SafeTransactionRecord): Promise<SafeTransactionRecord> {
  const verdicts = await Promise.all(record.confirmations.map(one => validateConfirmation(safe, record, one)))
  const given = record.confirmations.filter((_, index) => verdicts[index])
  return {...record, confirmations: firstOfEach(given, ({owner}) => owner.toLowerCase())}
}

/** A contract's signature or an approval on the chain cannot be checked here, and so does not pass. */
async function validateConfirmation(
  {info, chainId}: QueueSafe,
  record: SafeTransactionRecord,
  confirmation: SafeConfirmation,
): Promise<boolean> {
  const {owner, signature, signatureType} = confirmation
  if (!isAmong(info.owners, owner)) return false
  if (signatureType === 'ETH_SIGN') return validateETHSign(signature, record.safeTxHash, owner).catch(() => false)
  if (signatureType !== 'EOA') return false
  return validateEOASign(signature, owner, record, identityOf(info, chainId)).catch(() => false)
}

export function isExecutable({confirmations, nonce}: SafeTransactionRecord, info: SafeBasicInfo): boolean {
  return confirmations.length >= info.threshold && Number(nonce) === info.nonce
}

/** Only what is true to its hash, in the service's order, each with the confirmations that could be checked. */
export function verifiedMessages({info, chainId}: QueueSafe, records: SafeMessageRecord[]) {
  const safe = identityOf(info, chainId)
  const genuine = records.filter(({message, messageHash}) => validateGnosisMessage(safe, message, messageHash))
  return Promise.all(
    firstOfEach(genuine, ({messageHash}) => messageHash).map(async record => ({
      ...record,
      confirmations: await verifiedConfirmations(info, record),
    })),
  )
}

type SignedMessage = Pick<SafeMessageRecord, 'messageHash' | 'confirmations'>

/** Those that an owner's key has really given, one for each owner. A contract's signature cannot be checked here. */
export async function verifiedConfirmations({owners}: SafeBasicInfo, {messageHash, confirmations}: SignedMessage) {
  const verdicts = await Promise.all(
    confirmations.map(
      async ({owner, signature}) =>
        isAmong(owners, owner) && validateMessageSign(signature, messageHash, owner).catch(() => false),
    ),
  )
  return firstOfEach(
    confirmations.filter((_, index) => verdicts[index]),
    ({owner}) => owner.toLowerCase(),
  )
}
