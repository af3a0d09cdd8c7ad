/*
 * Fills the app's storage through its own services, first as a wallet with one address, then with
 * ten addresses, their balances and 500 finished transactions. At both points the stored entries
 * are handed to a fresh process, which starts the services on them and prints how many characters
 * they parsed. The new wallet must be measured first, because the second state is built on top of
 * it.
 */
import {spawnSync} from 'node:child_process'
import {syncChainService, transactionHistoryService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {type FileOptions, openFile} from '@/platform/files'
import {settings} from '@/platform/settings'
import {growWallet, oldBalance} from './support/ownAddresses'
import {sentRecord} from './support/sentRecord'

export const name = 'what the services parse at the start of a wallet of five years / of a new one'
export const limit = 5

const SENT = 500
const encryptionKey = settings.FERNO_KEYRING_FILE_KEY
/**
 * The options travel with the entries, so that the other process can open each file in the same
 * way, with its key where it has one.
 */
const FILES = [
  {id: MMKV_FILE_NAMES.DEFAULT},
  {id: MMKV_FILE_NAMES.BALANCE},
  {id: MMKV_FILE_NAMES.HISTORY},
  {id: MMKV_FILE_NAMES.KEYRING, encryptionKey},
  {id: MMKV_FILE_NAMES.KEYRING_SPARE, encryptionKey},
]

export async function run(): Promise<number> {
  syncChainService.store.data = {chains: Object.values(CHAINS), updatedAt: Date.now()}
  await growWallet(1)
  const inNewWallet = await parsedAtStart()

  const addresses = await growWallet(10)
  changeBalances(addresses.map(address => ({address, balance: oldBalance()})))
  for (let nonce = 0; nonce < SENT; nonce++) {
    transactionHistoryService.addTx(sentRecord(addresses[0] ?? '', nonce, {isPending: false, isCompleted: true}))
  }
  return (await parsedAtStart()) / inNewWallet
}

/** The characters of JSON that another process reads when it starts with the same files. */
async function parsedAtStart(): Promise<number> {
  // Lets writes that were put off to a microtask reach the files before they are read.
  await Promise.resolve()
  const input = JSON.stringify(FILES.map(options => ({options, entries: entriesOf(options)})))
  const {stdout, stderr} = spawnSync('node', ['--import', 'tsx', 'scripts/bench/support/startAgain.ts'], {input})
  const count = Number(stdout)
  // A crash leaves no output, which becomes 0, and other text becomes NaN. Both end here with what
  // the process wrote to its error stream, instead of giving a false ratio.
  if (!count) throw new Error(String(stderr))
  return count
}

function entriesOf(options: FileOptions) {
  const file = openFile(options)
  // A key that holds no string is read as a number, so that both kinds reach the other process.
  return file.getAllKeys().map(key => [key, file.getString(key) ?? file.getNumber(key)])
}
