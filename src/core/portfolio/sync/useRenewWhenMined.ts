import {useEffect} from 'react'
import {keyringService, transactionHistoryService} from '@/core/container'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {reportError} from '@/platform/crashReports'
import {renewBalances} from '../balances/renewBalances'
import {renewTokens} from './renewAfterDelivery'

type Mined = BusEvents['TX_COMPLETED'][0]

/** Renews the totals after each transaction of the wallet. The history renews the sender's tokens; this, the others'. */
export function useRenewWhenMined() {
  useEffect(() => {
    const hear = (mined: Mined) => void renew(mined).catch(reportError)
    eventBus.on(EVENTS.TX_COMPLETED, hear)
    return () => void eventBus.off(EVENTS.TX_COMPLETED, hear)
  }, [])
}

async function renew(mined: Mined) {
  const others = await otherAddressesIn(mined)
  renewBalances([mined.address, ...others])
  await Promise.all(others.map(renewTokens))
}

/** The wallet's addresses that the transaction names: a Safe that it executes, or a recipient of coins or tokens. */
async function otherAddressesIn({address: sender, hash}: Mined): Promise<string[]> {
  const sent = transactionHistoryService.getTransactionGroups({address: sender}).flatMap(({txs}) => txs)
  const {to = '', data = ''} = sent.find(tx => tx.hash === hash)?.rawTx ?? {}
  const call = `${to} ${data}`.toLowerCase()
  const accounts = await keyringService.getAllVisibleAccountsArray()
  const addresses = new Set(accounts.map(({address}) => address.toLowerCase()))
  addresses.delete(sender.toLowerCase())
  return [...addresses].filter(address => call.includes(address.slice(2)))
}
