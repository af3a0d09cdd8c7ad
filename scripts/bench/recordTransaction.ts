/*
 * Times the history service while it adds one pending transaction and completes it, against
 * turning the 550 prepared records into JSON and storing them once. The service's other
 * dependencies are stubs that answer at once, so neither a network nor a database takes part in
 * the measured time.
 */
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {TransactionHistoryService} from '@/core/history/sent/TransactionHistoryService'
import {ratioOfMedians} from './support/ratioOfMedians'
import {sentRecord} from './support/sentRecord'
import {tokenOf} from './support/tokenOf'

export const name = 'recording and completing a transaction / one bare write of the full history'
export const limit = 1

const COMPLETED = 500
const PENDING = 50
const skip = async () => {}

export async function run(): Promise<number> {
  const {storage, mmkv} = makeAppStorage({id: 'bench-history'})
  const transactions = Array.from({length: COMPLETED + PENDING}, (_, nonce) => recordOf(nonce))
  const history = new TransactionHistoryService({
    storageAdapter: storage,
    preferenceService: {setReportActionTs: () => {}},
    openapi: {getToken: async () => tokenOf(0)},
    receipts: {getOutcome: async () => ({status: 'notMined'})},
    cache: {updateExpiredTime: skip, saveLocalSend: skip, insertBuyItem: skip, patchSingleToken: skip},
  })
  history.setStore(() => transactions)
  // Goes on where the prepared records end, at 550, so no round repeats a nonce.
  let nonce = COMPLETED + PENDING
  return ratioOfMedians({
    measured: () => recordAndComplete(history, nonce++),
    against: () => mmkv.set('bare', JSON.stringify({transactions})),
    rounds: 25,
  })
}

/** A push and its receipt never come in the same turn. */
async function recordAndComplete(history: TransactionHistoryService, nonce: number) {
  const record = recordOf(nonce)
  history.addTx(record)
  // Lets microtasks that addTx has queued run before the completion arrives. The second wait below
  // does the same for completeTx, so that such work falls within the measured time.
  await Promise.resolve()
  history.completeTx({address: record.address, chainId: 1, nonce, hash: record.hash, gasUsed: 21000})
  await Promise.resolve()
}

/** A completion settles lower nonces of its own address only, so what is pending here stays. */
function recordOf(nonce: number) {
  // Nonces 500 to 549 are pending, and so is each later one, which recordAndComplete needs for a
  // record that is still to be completed.
  const isPending = nonce >= COMPLETED
  return sentRecord(`0x${nonce.toString(16).padStart(40, '0')}`, nonce, {isPending, isCompleted: !isPending})
}
