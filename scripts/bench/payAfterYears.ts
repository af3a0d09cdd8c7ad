/*
 * Measures what one payment and the sync after it write to storage, first in a new wallet and then
 * after 500 more payments and 5,000 received tokens. The remote API is replaced by functions that
 * answer from a map of address to history, newest first. A payment is recorded locally, marked as
 * mined, put into that map and then synced, as it would come back from the service. The ratio
 * shows how much the cost of a payment grows with the age of the wallet.
 */
import {transactionHistoryService} from '@/core/container'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {syncSingleAddress} from '@/core/history/sync/syncAddresses'
import {countWritten} from './support/countWritten'
import {sentRecord} from './support/sentRecord'
import {tokenOf} from './support/tokenOf'

export const name = 'what a payment and its sync write in a wallet of five years / in a new one'
export const limit = 5

/**
 * Padding to 40 characters keeps them apart: the first ends in a1, the tenth in 10.
 */
const ADDRESSES = Array.from({length: 10}, (_, index) => `0x${String(index + 1).padStart(40, 'a')}`)
const [PAYER = ''] = ADDRESSES
const SENT = 500
const TOKENS_SEEN = 5000

export async function run(): Promise<number> {
  await startTestCache()
  const remote = new Map<string, TxHistoryItem[]>(ADDRESSES.map(address => [address, []]))
  answerFrom(remote)
  // One sync of the empty history comes first, so that its own writes do not count towards the
  // first payment.
  await syncSingleAddress(PAYER)

  const inNewWallet = await countWritten(() => pay(remote, 0))
  await liveFiveYears(remote)
  // Nonce 0 was the first payment and 1 to 500 are used by the years between, so this one is 501.
  const afterYears = await countWritten(() => pay(remote, SENT + 1))
  return afterYears / inNewWallet
}

/** From the push to the row in the history. */
async function pay(remote: Map<string, TxHistoryItem[]>, nonce: number) {
  const hash = await send(nonce)
  // The service must list the payment before the sync asks for it, and at the front, because only
  // the first 20 entries are answered.
  remote.get(PAYER)?.unshift(listed(hash, [tokenOf(nonce)]))
  await syncSingleAddress(PAYER)
}

/** With the form for sending tokens. Gives the hash once it is mined. */
async function send(nonce: number): Promise<string> {
  const record = sentRecord(PAYER, nonce, {$ctx: {ga: {source: 'sendToken'}}})
  const {hash = '', createdAt} = record
  transactionHistoryService.addTx(record)
  const recent = {address: PAYER, hash, createdAt, chainId: 1, status: 'pending'} as const
  transactionHistoryService.addSendTxHistory({...recent, token: tokenOf(nonce), amount: 1, from: PAYER, to: PAYER})
  // Gives work that the two calls above left to a microtask its turn, before the transaction
  // counts as mined.
  await Promise.resolve()
  await transactionHistoryService.reloadTx({address: PAYER, chainId: 1, nonce}, false, {
    hash,
    success: true,
    gasUsed: 1,
  })
  return hash
}

/** Without ever looking at the history. */
async function liveFiveYears(remote: Map<string, TxHistoryItem[]>) {
  for (let nonce = 1; nonce <= SENT; nonce++) await send(nonce)
  const seen = TOKENS_SEEN / ADDRESSES.length
  for (const [index, address] of ADDRESSES.entries()) {
    // Begins at 502, past the numbers that payments use for their tokens, 0 to 501. The first
    // address gets 502 to 1001 and the last 5002 to 5501, so no token is seen twice.
    const tokens = Array.from({length: seen}, (_, count) => tokenOf(SENT + 2 + index * seen + count))
    // One entry holds all 500 tokens of an address, so they fit into the one page that is
    // answered.
    remote.get(address)?.unshift(listed(`0x${index}`, tokens))
  }
  await Promise.all(ADDRESSES.map(syncSingleAddress))
}

function listed(id: string, tokens: readonly TokenItem[]): TxHistoryItem {
  return {
    id,
    chain: 'eth',
    time_at: Math.floor(Date.now() / 1000),
    cate_id: null,
    project_id: null,
    is_scam: false,
    other_addr: '',
    tx: null,
    sends: [],
    receives: tokens.map(token => ({token_id: token.id, amount: 1, from_addr: ''})),
    token_approve: null,
  }
}

/** The remote API, as far as the history asks it. */
function answerFrom(remote: ReadonlyMap<string, TxHistoryItem[]>) {
  const pageOf = (address: string) => {
    const history_list = (remote.get(address) ?? []).slice(0, 20)
    const ids = history_list.flatMap(item => item.receives.map(({token_id}) => token_id))
    // The token is made again from its id, so the id must turn back into the number that it was
    // made from.
    const tokens = ids.map(id => tokenOf(Number(id)))
    return {history_list, project_dict: {}, cate_dict: {}, tokens}
  }
  openapi.getToken = async (_address, _chain, id) => tokenOf(Number(id))
  openapi.getBuyHistory = async () => ({histories: [], pagination: {total: 0}})
  openapi.listTxHisotry = async ({id}) => {
    const {tokens, ...page} = pageOf(id)
    return {...page, token_dict: Object.fromEntries(tokens.map(token => [token.id, token]))}
  }
  openapi.getAllTxHistory = async ({id}) => {
    const {tokens, ...page} = pageOf(id)
    // This answer keys its tokens by chain and id, the one above by id alone.
    return {...page, token_uuid_dict: Object.fromEntries(tokens.map(token => [`eth_token:${token.id}`, token]))}
  }
}
