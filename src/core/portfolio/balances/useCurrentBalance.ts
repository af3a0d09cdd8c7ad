import {getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {AddressBalanceRecord} from '@/core/foundation/api/records/balances'
import {formatChain} from '@/core/foundation/chains/formatChain'
import {
  type BalanceLoad,
  type BalanceStatus,
  currentBalanceAtom,
  currentTestnetBalanceAtom,
  getCurrentBalance,
  loadBalance,
} from './currentBalance'
import {balanceForceAtom, useTriggerHomeBalanceUpdate} from './useTriggerHomeBalanceUpdate'

interface BalanceOptions {
  /** Loads even if a balance is saved. */
  update?: boolean
  noNeedBalance?: boolean
  includeTestnet?: boolean
}

const FIRST_STATUS: BalanceStatus = {
  success: true,
  balanceLoading: true,
  balanceUpdating: false,
  balanceFromCache: false,
  testnetSuccess: true,
  testnetBalanceLoading: false,
}

/** What one address is worth in US dollars: the last known value at once, then the present one. Null is unknown. */
export function useCurrentBalance(givenAddress: string | null | undefined, options: BalanceOptions = {}) {
  const address = givenAddress?.toLowerCase() ?? ''
  const {status, getAddressBalance} = useBalanceLoads(address, options)
  const record = useAtomValue(currentBalanceAtom)[address]
  const testnetRecord = useAtomValue(currentTestnetBalanceAtom)[address]
  const chainBalances = chainsWithValue(record)
  return {
    ...status,
    balance: record ? record.total_usd_value : null,
    evmBalance: record ? (record.evm_usd_value ?? 0) : null,
    chainBalances,
    hasValueChainBalances: status.balanceFromCache ? chainBalances.filter(({born_at}) => born_at) : chainBalances,
    testnetBalance: testnetRecord ? String(testnetRecord.total_usd_value) : null,
    testnetBalanceFromCache: status.testnetBalanceLoading && !!testnetRecord,
    testnetChainBalances: chainsWithValue(testnetRecord),
    getAddressBalance,
  }
}

/** Loads when the address changes and when an update is asked for. Each load cancels the one before it. */
function useBalanceLoads(address: string, options: BalanceOptions) {
  const {balanceNonce} = useTriggerHomeBalanceUpdate()
  const [statuses, setStatuses] = useState<Partial<Record<string, BalanceStatus>>>({})
  const running = useRef(new AbortController())
  const servedNonce = useRef(balanceNonce)
  const wanted = options.noNeedBalance ? '' : address

  const makeLoad = (owner: string, force: boolean): BalanceLoad => ({
    address: owner,
    force,
    signal: running.current.signal,
    report: change => setStatuses(all => ({...all, [owner]: {...(all[owner] ?? FIRST_STATUS), ...change}})),
  })

  const start = useEffectEvent((owner: string, nonce: number) => {
    const store = getDefaultStore()
    const isUpdate = nonce !== servedNonce.current
    servedNonce.current = nonce
    const load = makeLoad(owner, isUpdate || store.get(balanceForceAtom))
    store.set(balanceForceAtom, false)
    load.report({balanceLoading: true, balanceUpdating: isUpdate})
    void getCurrentBalance(load, options)
  })

  useEffect(() => {
    const controller = new AbortController()
    running.current = controller
    if (wanted) start(wanted, balanceNonce)
    return () => controller.abort()
  }, [wanted, balanceNonce])

  return {
    status: statuses[address] ?? FIRST_STATUS,
    getAddressBalance: (owner: string, how?: {force?: boolean}) =>
      loadBalance(makeLoad(owner.toLowerCase(), how?.force ?? false)),
  }
}

function chainsWithValue(record: AddressBalanceRecord | undefined) {
  return (record?.chain_list ?? []).filter(({usd_value}) => usd_value > 0).map(formatChain)
}
