/*
 * Drives `BatchRevokeTask` through batches of three NFTs, with the real `revokeRow` but mocked
 * senders. Each sender returns a promise that stays open and is noted in `sent`, so a test decides
 * when and how a transaction ends, and can pause, interrupt or retry in between. `startBatch` sets
 * up the batch and gives the means to end the latest transaction and to read the progress as a
 * short string. `sent` is shared by all tests and emptied before each.
 */
import {getDefaultStore} from 'jotai'
import {beforeEach, expect, it, vi} from 'vitest'
import {FRIEND, SENDER, STRANGER} from '@/core/actions/samples/sampleParties'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {explainGas} from '@/core/gas/explainGas'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {PRESS_BACKDROP, simulateError} from '@/core/signing/mini/miniErrors'
import {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
import {SendTransactionFailure, StillPendingError} from '@/core/signing/send/FailedCode'
import {sendTransaction} from '@/core/signing/send/sendTransaction'
import {waitUntilMined} from '@/core/signing/send/waitUntilMined'
import {approvedNft, listsOf, sampleSpender} from '../approvals/sampleApprovals'
import {BatchRevokeTask} from './BatchRevokeTask'

// Vitest hoists these calls above the imports, so `revokeRow` gets the mocks too. The error
// classes come from modules that stay real, which its `instanceof` checks rely on.
vi.mock('@/core/signing/send/sendTransaction')
vi.mock('@/core/signing/send/waitUntilMined')
vi.mock('@/core/signing/mini/miniRequest')

/** What was handed over for signing, each with the way to end it. */
let sent: {piece: number; agreedGas: unknown; succeed: () => void; fail: (reason: unknown) => void}[]

function hold<Result>(data = '', agreedGas: unknown, result: Result): Promise<Result> {
  return new Promise((resolve, fail) => {
    // The last digit of the call data tells which NFT is revoked, which works as long as the ids
    // have one digit.
    sent.push({piece: Number(data.slice(-1)), agreedGas, succeed: () => resolve(result), fail})
  })
}

beforeEach(() => {
  sent = []
  // Must come before the implementations are set, since it drops them. It also removes the answer
  // that one test gives to `waitUntilMined`.
  vi.resetAllMocks()
  const result = JSON.parse('{"txHash": "0x1", "gasCost": {}}')
  vi.mocked(sendTransaction).mockImplementation(({tx, agreedGas}) => hold(tx.data, agreedGas, result))
  vi.mocked(sendMiniTransactions).mockImplementation(({txs}) => hold(txs[0]?.data, undefined, [result]))
})

/** Lets everything run that waits for no answer. */
const settle = () => new Promise(resolve => setImmediate(resolve))

/** Revokes the NFTs 1 to 3 of one collection, all approved to one spender. */
async function startBatch(type = 'HD Key Tree') {
  // Of equal assets the later one is listed first, so the reversed order makes the rows 1, 2, 3.
  const nfts = ['3', '2', '1'].map(piece => approvedNft(STRANGER, piece, sampleSpender(FRIEND)))
  const spenders = listsOf([], nfts).assets.flatMap(({list}) => list)
  // The account type picks the sender: 'HD Key Tree' signs directly, 'Ledger Hardware' goes
  // through `sendMiniTransactions`.
  const task = new BatchRevokeTask({address: SENDER, type, brandName: type}, spenders)
  const progress = () => getDefaultStore().get(task.progressAtom)
  task.start()
  await settle()
  return {
    task,
    keyOf: (row: number) => progress().list[row]?.key ?? '',
    state: () =>
      `${progress().status}: ${progress()
        .list.map(({$status}) => $status?.status ?? '-')
        .join(' ')}`,
    /** Ends the latest transaction. */
    async end(failure?: {reason: unknown}) {
      // The row whose turn it is has to reach its sender first. Otherwise the latest entry would
      // be one that has already ended, and ending it again does nothing.
      await settle()
      // The reason is wrapped so that `{reason: undefined}` still means a failure.
      if (failure) sent.at(-1)?.fail(failure.reason)
      else sent.at(-1)?.succeed()
      await settle()
    },
  }
}

const pieces = () => sent.map(({piece, agreedGas}) => `${piece}${agreedGas ? ` for ${agreedGas}` : ''}`)

it('sends one at a time, pauses between two, and puts a retry before the rest', async () => {
  const {task, keyOf, state, end} = await startBatch()
  // 1e6 gas at 1e11 wei is 1e17 wei, or 0.1 native tokens: the amount that the retry must carry as
  // agreed.
  const gasCost = explainGas({gasUsed: 1e6, gasPrice: 1e11, nativeTokenPrice: 3000}, 0)
  // A second start is ignored, and pausing and continuing during a transaction must not set off a
  // second loop beside the first.
  task.start()
  task.pause()
  task.continue()
  await end({reason: new SendTransactionFailure('GasTooHigh', {gasCost})})
  task.pause()
  expect(state()).toBe('paused: fail pending -')
  await end()
  expect(state()).toBe('paused: fail success -')

  // Only the first call counts. It makes row 0 pending at once, so the repeated call finds no
  // failure, and row 1 has succeeded.
  for (const row of [0, 0, 1]) task.stillRevoke(keyOf(row))
  await end()
  await end({reason: new SendTransactionFailure('DefaultFailed')})
  expect(state()).toBe('completed: success success fail')
  expect(pieces()).toEqual(['1', '2', '1 for 0.1', '3'])

  task.interrupt()
  expect(state()).toBe('completed: success success fail')
  // A retry also wakes a batch that was completed.
  task.stillRevoke(keyOf(2))
  expect(state()).toBe('active: success success pending')
})

it('after another screen came to the front, repeats the row that was cut off, but not one that succeeded', async () => {
  const {task, state, end} = await startBatch('Ledger Hardware')
  task.interrupt()
  await end()
  task.continue()
  task.interrupt()
  // Cut off by the interruption, the row loses its status and is queued again instead of being
  // shown as failed.
  await end({reason: undefined})
  expect(state()).toBe('paused: success - -')
  task.continue()
  // The repeated turn was not interrupted, so this failure stays, and closing the sheet pauses the
  // batch.
  await end({reason: PRESS_BACKDROP})
  expect(state()).toBe('paused: success fail -')
  expect(pieces()).toEqual(['1', '2', '2'])
  expect(sendTransaction).not.toHaveBeenCalled()
})

it.each([new MaybeSentError('0x1'), new StillPendingError('0x1')])(
  'never sends a row again after a $name, and shows once it is mined',
  async reason => {
    let mine = () => {}
    const cost = explainGas({gasUsed: 1, gasPrice: 1, nativeTokenPrice: 1}, 0)
    const mined = new Promise<typeof cost>(resolve => {
      mine = () => resolve(cost)
    })
    // Both unconfirmed rows wait for this one promise, so a single `mine()` settles them together.
    vi.mocked(waitUntilMined).mockReturnValue(mined)
    const {task, keyOf, state, end} = await startBatch()
    await end({reason})
    expect(state()).toBe('paused: unconfirmed - -')
    // Neither a retry nor an interruption may bring back an unconfirmed row, because only failed
    // ones are queued again.
    task.stillRevoke(keyOf(0))
    task.continue()
    task.interrupt()
    await end({reason})
    task.continue()
    await end()
    expect(state()).toBe('completed: unconfirmed unconfirmed success')
    mine()
    await settle()
    expect(state()).toBe('completed: success success success')
    expect(pieces()).toEqual(['1', '2', '3'])
  },
)

const offline = new HttpError('network', 'The server cannot be reached')

it.each([
  {why: 'without a network', type: 'HD Key Tree', reason: offline},
  {why: 'when it asks too often', type: 'HD Key Tree', reason: new HttpError('status', 'slow down', {status: 429})},
  {why: 'when a sheet cannot simulate', type: 'Ledger Hardware', reason: simulateError(offline)},
])('pauses $why, and tries that row again after the rest', async ({type, reason}) => {
  const {task, state, end} = await startBatch(type)
  await end({reason})
  expect(state()).toBe('paused: postponed - -')
  task.continue()
  // Ends rows 2 and 3, then row 1, which was put at the end of the queue.
  for (let row = 0; row < 3; row++) await end()
  expect(state()).toBe('completed: success success success')
  expect(pieces()).toEqual(['1', '2', '3', '1'])
})

it('lets the gas account end only the pause that it has caused', async () => {
  const {task, state} = await startBatch('Ledger Hardware')
  const statusAfter = (...steps: (boolean | 'pause')[]) => {
    // Each case starts from an active batch: this lifts the pause that the one before may have
    // left.
    task.continue()
    for (const step of steps) step === 'pause' ? task.pause() : task.setGasAccountCannotPay(step)
    return state().split(':')[0]
  }
  expect(statusAfter(true)).toBe('paused')
  // The second `true` meets a batch that is already paused, and must not make it forget who paused
  // it.
  expect(statusAfter(true, true, false)).toBe('active')
  expect(statusAfter('pause', true, false)).toBe('paused')
  // A pause by the person takes over the one of the gas account, which then can no longer end it.
  expect(statusAfter(true, 'pause', false)).toBe('paused')
})
