import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {TransactionHistoryService} from '@/core/history/sent/TransactionHistoryService'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = 'recording and completing a transaction / one bare write of the full history'
export const limit = 3

const COMPLETED = 500
const PENDING = 50
const skip = async () => {}

export async function run(): Promise<number> {
  const {storage, mmkv} = makeAppStorage({id: 'bench-history'})
  storage.setItem('txHistory', {transactions: Array.from({length: COMPLETED + PENDING}, (_, nonce) => recordOf(nonce))})
  const history = new TransactionHistoryService({
    storageAdapter: storage,
    preferenceService: {setReportActionTs: () => {}},
    openapi: {getToken: async () => token},
    receipts: {getOutcome: async () => ({status: 'notMined'})},
    cache: {updateExpiredTime: skip, saveLocalSend: skip, insertBuyItem: skip, patchSingleToken: skip},
  })
  const stored = storage.getItem('txHistory')
  let nonce = COMPLETED + PENDING
  return ratioOfMedians({
    measured: () => recordAndComplete(history, nonce++),
    against: () => mmkv.set('bare', JSON.stringify(stored)),
    rounds: 25,
  })
}

/** A push and its receipt never come in the same turn, so each costs a write. */
async function recordAndComplete(history: TransactionHistoryService, nonce: number) {
  const record = recordOf(nonce)
  history.addTx(record)
  await Promise.resolve()
  history.completeTx({address: record.address, chainId: 1, nonce, hash: record.hash, gasUsed: 21000})
  await Promise.resolve()
}

const token: TokenItem = {
  id: '0x6b175474e89094c44da98b954eedeac495271d0f',
  chain: 'eth',
  symbol: 'PLAY',
  display_symbol: null,
  optimized_symbol: 'PLAY',
  name: 'Play Token',
  decimals: 18,
  logo_url: 'https://static.example/image/token/logo_url/0x6b175474e89094c44da98b954eedeac495271d0f.png',
  price: 1.0002,
  amount: 1234.567,
  raw_amount: '1234567000000000000000',
  raw_amount_hex_str: '0x42ed1234567890abcd',
  time_at: 1573672677,
  is_core: true,
  is_verified: true,
  is_wallet: true,
}

function recordOf(nonce: number): TxHistoryRecord {
  const isPending = nonce >= COMPLETED
  // A completion settles lower nonces of its own address only, so what is pending here stays.
  const address = `0x${nonce.toString(16).padStart(40, '0')}`
  const hash = `0x${nonce.toString(16).padStart(64, '0')}`
  const balance_change = {
    success: true,
    usd_value_change: -5,
    send_token_list: [token, token],
    receive_token_list: [token],
    send_nft_list: [],
    receive_nft_list: [],
  }
  return {
    address,
    nonce,
    chainId: 1,
    rawTx: {
      chainId: 1,
      from: address,
      to: token.id,
      data: `0x${'a9059cbb'.repeat(17)}`,
      nonce: `0x${nonce.toString(16)}`,
    },
    createdAt: 1_700_000_000_000 + nonce,
    hash,
    explain: {native_token: token, balance_change, calcSuccess: true},
    action: {actionData: {send: {to: address, token}}, requiredData: {token, name: 'Play'}},
    site: {origin: 'https://play.example', name: 'Play'},
    isPending,
    isCompleted: !isPending,
    keyringType: 'HD Key Tree',
  }
}
