import {atom, getDefaultStore, type PrimitiveAtom} from 'jotai'
import {apiBalance} from '@/core/database/balance/apiBalance'
import type {AddressBalanceRecord} from '@/core/foundation/api/records/balances'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {messageOf} from '@/core/foundation/errors'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import {isRecord} from '@/core/foundation/isRecord'
import {devLog} from '@/core/foundation/reports/devLog'

/** By address in lower case. */
type Balances = Partial<Record<string, AddressBalanceRecord>>

export const currentBalanceAtom = atom<Balances>({})
export const currentTestnetBalanceAtom = atom<Balances>({})

export interface BalanceStatus {
  /** Stays true when the remote API only failed to count some chains. */
  success: boolean
  balanceLoading: boolean
  /** An update that was asked for is being served. */
  balanceUpdating: boolean
  /** The shown value is the saved one, and nothing has confirmed it. */
  balanceFromCache: boolean
  /** Names of the chains that the remote API failed to count. A chain that the wallet does not know has none. */
  missingList?: (string | undefined)[]
  testnetSuccess: boolean
  testnetBalanceLoading: boolean
}

export interface BalanceLoad {
  /** In lower case. */
  address: string
  force: boolean
  /** After it has fired, the load publishes nothing. */
  signal: AbortSignal
  report(status: Partial<BalanceStatus>): void
}

/** The remote API's code for a total that lacks some chains. */
const CHAINS_NOT_COUNTED = 2

const SETTLED = {balanceLoading: false, balanceUpdating: false}
const CONFIRMED = {...SETTLED, success: true, balanceFromCache: false}

/** Shows the saved balance, then loads. The saved one is final unless `update` or force asks for more. */
export async function getCurrentBalance(load: BalanceLoad, {update = false, includeTestnet = false}) {
  const saved = await apiBalance.getAddressCacheBalance(load.address)
  if (saved) {
    const isFinal = !update && !load.force
    publish(load, currentBalanceAtom, saved, {balanceFromCache: true, balanceLoading: !isFinal})
    if (isFinal) return
  }
  await loadBalance(load)
  if (includeTestnet) await loadTestnetBalance(load)
}

/** Shows the present total. Until then an address without a saved balance has its row of the cache database. */
export async function loadBalance(load: BalanceLoad) {
  const {address, force} = load
  try {
    const isSaved = await apiBalance.getAddressCacheBalance(address)
    const row = isSaved ? null : await apiBalance.getCachedRow(address)
    if (row) publish(load, currentBalanceAtom, row, CONFIRMED)
    publish(load, currentBalanceAtom, await apiBalance.getAddressBalance(address, {force}), CONFIRMED)
  } catch (error) {
    devLog('balance not read', error)
    const missingList = missingChainsOf(error)
    report(load, missingList ? {...SETTLED, success: true, missingList} : {...SETTLED, success: false})
  }
}

async function loadTestnetBalance(load: BalanceLoad) {
  report(load, {testnetBalanceLoading: true})
  try {
    const balance = await apiBalance.getAddressBalance(load.address, {force: load.force, isTestnet: true})
    publish(load, currentTestnetBalanceAtom, balance, {testnetSuccess: true, testnetBalanceLoading: false})
  } catch (error) {
    devLog('testnet balance not read', error)
    report(load, {testnetSuccess: false, testnetBalanceLoading: false})
  }
}

function publish(
  load: BalanceLoad,
  balances: PrimitiveAtom<Balances>,
  balance: AddressBalanceRecord,
  status: Partial<BalanceStatus>,
) {
  if (load.signal.aborted) return
  getDefaultStore().set(balances, known => ({...known, [load.address]: balance}))
  load.report(status)
}

function report(load: BalanceLoad, status: Partial<BalanceStatus>) {
  if (!load.signal.aborted) load.report(status)
}

/** A refusal without a message arrives as the JSON text of the whole reply. */
function missingChainsOf(error: unknown): BalanceStatus['missingList'] {
  const reply = safeParseJSON(messageOf(error))
  if (!isRecord(reply) || reply.error_code !== CHAINS_NOT_COUNTED) return undefined
  const serverIds: unknown[] = Array.isArray(reply.err_chain_ids) ? reply.err_chain_ids : []
  return serverIds.map(id => findChainByServerID(String(id))?.name)
}
