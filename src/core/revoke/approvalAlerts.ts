/** How many risky approvals the wallet's addresses have granted, as the remote API rates them. */

import {skipToken, useQuery} from '@tanstack/react-query'
import {atom, getDefaultStore, useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {filterMyAccounts} from '@/core/accounts/accountUtils'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {openapi} from '@/core/foundation/api/openapi'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {isFresh} from '@/core/foundation/isFresh'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {onBalancesRenewed} from '@/core/portfolio/balances/renewBalances'

interface ApprovalAlertInfo {
  /** With the last known count of an address whose request failed. */
  total: number
  /** By lower-case address. One whose request failed is missing. */
  address2count: Record<string, number>
  loading: boolean
}

const approvalAlertQueue = new PacedQueue({interval: 1000, intervalCap: 10, concurrency: 10})
const approvalAlertInfoAtom = atom<ApprovalAlertInfo>({total: 0, address2count: {}, loading: false})
const lastKnownCountsAtom = atom<ApprovalAlertInfo['address2count']>({})
/** Addresses whose counts are loading. */
const underWayAtom = atom<readonly string[]>([])
/** Addresses to count after those: new ones, and those that a transaction has changed meanwhile. */
const dueAtom = atom<readonly string[]>([])
const lastAlertCountsUpdateAtAtom = atom(0)

/** An address that two keyrings hold counts once. */
const countedAddressesAtom = atom(get => {
  const accounts = filterMyAccounts(get(accountsAtom).list)
  return [...new Set(accounts.map(({address}) => address.toLowerCase()))]
})

/** All counts are published together, so that the badges change once. */
const countAtom = atom(null, async (get, set, asked: readonly string[]) => {
  const counted = get(countedAddressesAtom)
  const addresses = counted.filter(address => asked.includes(address))
  if (!addresses.length) return
  set(underWayAtom, addresses)
  set(approvalAlertInfoAtom, known => ({...known, loading: true}))
  const count = async (address: string) => [address, await fetchDangerCount(address)] as const
  const answers = await Promise.allSettled(addresses.map(address => approvalAlertQueue.add(() => count(address))))
  const counts = answers.flatMap(answer => (answer.status === 'fulfilled' ? [answer.value] : []))
  const others = Object.entries(get(approvalAlertInfoAtom).address2count).filter(
    ([owner]) => !addresses.includes(owner),
  )
  const address2count = Object.fromEntries([...others, ...counts])
  const known = {...get(lastKnownCountsAtom), ...address2count}
  set(lastKnownCountsAtom, known)
  const total = counted.reduce((sum, address) => sum + (known[address] ?? 0), 0)
  set(approvalAlertInfoAtom, {total, address2count, loading: false})
})

/** Counts those of all addresses, or of those that a transaction has changed. */
const refreshAtom = atom(null, async (get, set, changed?: readonly string[]) => {
  if (get(approvalAlertInfoAtom).loading) {
    const missed = changed ?? get(countedAddressesAtom).filter(address => !get(underWayAtom).includes(address))
    return set(dueAtom, known => [...known, ...missed])
  }
  for (let due = changed ?? get(countedAddressesAtom); due.length; due = get(dueAtom)) {
    set(dueAtom, [])
    await set(countAtom, due)
  }
})

// A mined transaction may have revoked what the badges warn of.
approvalAlertInfoAtom.onMount = () => onBalancesRenewed(changed => getDefaultStore().set(refreshAtom, changed))

const forceUpdateAtom = atom(null, (_get, set) => {
  set(lastAlertCountsUpdateAtAtom, Date.now())
  void set(refreshAtom)
})

const triggerUpdateAtom = atom(null, (get, set, minimumInterval: number) => {
  if (!isFresh(get(lastAlertCountsUpdateAtAtom), minimumInterval)) set(forceUpdateAtom)
})

/** The counts of all own addresses. `triggerUpdate` asks at most once in the interval, whichever screen calls it. */
export function useApprovalAlertCounts(minimumInterval: number) {
  const alertInfo = useAtomValue(approvalAlertInfoAtom)
  const addresses = useAtomValue(countedAddressesAtom)
  const counted = addresses.length
  const readCountsOf = useSetAtom(refreshAtom)
  const forceUpdate = useSetAtom(forceUpdateAtom)
  const trigger = useSetAtom(triggerUpdateAtom)

  useEffect(() => {
    if (counted) forceUpdate()
  }, [counted, forceUpdate])

  const unread = addresses.filter(address => !(address in alertInfo.address2count))
  useRecovery(!alertInfo.loading && unread.length > 0, () => readCountsOf(unread))

  return {alertInfo, forceUpdate, triggerUpdate: () => trigger(minimumInterval)}
}

/** The count of one account. A watched address has none, and a failed load keeps the address's last count. */
export function useApprovalAlert({account}: {account?: {address: string; type: string} | null}) {
  const address = account?.type === KEYRING_TYPE.WatchAddressKeyring ? undefined : account?.address.toLowerCase()
  const {data, refetch} = useQuery({
    queryKey: ['approvalDangerCount', address],
    queryFn: address ? () => fetchDangerCount(address) : skipToken,
    gcTime: Number.POSITIVE_INFINITY,
  })
  return {
    approvalRiskAlert: data ?? 0,
    async loadApprovalStatus() {
      if (address) await refetch()
    },
  }
}

async function fetchDangerCount(address: string): Promise<number> {
  const chains = await openapi.approvalStatus(address)
  return chains.reduce((sum, chain) => sum + chain.nft_approval_danger_cnt + chain.token_approval_danger_cnt, 0)
}
