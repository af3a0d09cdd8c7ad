import {useEffect} from 'react'
import type {Account} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {partition} from '@/core/foundation/lists'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {devLog} from '@/core/foundation/reports/devLog'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {getCexWithLocalCache} from './exchanges'
import {useWhitelist} from './useWhitelist'

const queue = new PacedQueue({intervalCap: 10, interval: 1000, concurrency: 7})

/** Learns ahead of time which watched and trusted addresses belong to an exchange, so that lists can show it at once. */
export function useFetchCexInfo() {
  const {accounts} = useAccounts()
  const {whitelist} = useWhitelist()
  // Until the accounts are known, an own address on the whitelist would pass for a stranger's.
  const key = accounts.length ? foreignAddresses(accounts, whitelist).join() : ''

  useEffect(() => {
    if (!key || queue.size > 0) return
    for (const address of key.split(',')) {
      queue.add(() => getCexWithLocalCache(address, false)).catch(error => devLog('exchange not read', error))
    }
  }, [key])
}

function foreignAddresses(accounts: readonly Account[], whitelist: readonly string[]): string[] {
  const [watched, own] = partition(accounts, ({type}) => type === KEYRING_CLASS.WATCH)
  const addressesOf = (list: readonly Account[]) => list.map(({address}) => address.toLowerCase())
  const ownAddresses = new Set(addressesOf(own))
  const trusted = whitelist.map(address => address.toLowerCase()).filter(address => !ownAddresses.has(address))
  return [...new Set([...addressesOf(watched), ...trusted])]
}
