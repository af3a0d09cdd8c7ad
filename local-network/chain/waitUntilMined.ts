import {setTimeout as wait} from 'node:timers/promises'
import {type Hash, type PublicActions, TransactionReceiptNotFoundError} from 'viem'

type Client = Pick<PublicActions, 'getTransactionReceipt'>

const DEADLINE_MS = 60_000
const PAUSE_MS = 5

/**
 * The receipt, as soon as there is one. viem's own wait looks again only when a block comes. Here the transaction's own
 * block is often the last one, and a wait that joins others on the same client can miss it and hang.
 */
export async function waitUntilMined(client: Client, hash: Hash) {
  const deadline = Date.now() + DEADLINE_MS
  while (Date.now() < deadline) {
    const receipt = await findReceipt(client, hash)
    if (receipt) return receipt
    await wait(PAUSE_MS)
  }
  throw new Error(`${hash} was not mined within ${DEADLINE_MS} ms`)
}

async function findReceipt(client: Client, hash: Hash) {
  try {
    return await client.getTransactionReceipt({hash})
  } catch (error) {
    if (error instanceof TransactionReceiptNotFoundError) return undefined
    throw error
  }
}
