/*
 * Stores one payment in the history, then four cancellations with the same sender and nonce, and
 * measures what storing each one writes. Each cancellation is first explained as a transaction
 * under review, and the explanation is stored with it. The fourth count divided by the first shows
 * whether earlier cancellations make a later one dearer to store.
 */
import {explainActions} from '@/core/actions/explainActions'
import {transactionHistoryService} from '@/core/container'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {countWritten} from './support/countWritten'
import {sentRecord} from './support/sentRecord'

export const name = 'what the fourth cancellation of a payment writes / what the first does'
export const limit = 1.2

const SENDER = `0x${'5e'.repeat(20)}`
const NONCE = 7

export async function run(): Promise<number> {
  transactionHistoryService.addTx(sentRecord(SENDER, NONCE))
  const written: number[] = []
  for (let count = 1; count <= 4; count++) {
    // Built outside the counted callback, so that only storing the record is measured.
    const record = await reviewedCancellation(count)
    written.push(await countWritten(() => void transactionHistoryService.addTx(record)))
  }
  const [first = 0, , , fourth = 0] = written
  return fourth / first
}

/** With all that the person sees of it: also the prices that it must beat. */
async function reviewedCancellation(count: number) {
  const record = sentRecord(SENDER, NONCE, {hash: `0x${count}`})
  // The power is written in decimal digits but read as hex: 0x2, 0x4, 0x8, then 0x16, which is 22.
  // Each price still beats the one before.
  const tx = {...record.rawTx, to: SENDER, data: '0x', gasPrice: `0x${2 ** count}`}
  const balance_change = {success: true, usd_value_change: 0, ...NOTHING}
  const reply = {action: {type: 'cancel_tx', data: null}} as const
  const preExec = {balance_change, gas: {gas_used: 21_000}}
  const review = {type: 'transaction', sender: SENDER, reply, tx, chain: CHAINS.ETH, preExec} as const
  const [{actionData, requireData}] = await explainActions(review)
  return {...record, rawTx: tx, action: {actionData, requiredData: requireData}}
}

const NOTHING = {send_token_list: [], receive_token_list: [], send_nft_list: [], receive_nft_list: []}
