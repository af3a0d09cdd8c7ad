import {useEffect} from 'react'
import {keyringService, transactionHistoryService} from '@/core/container'
import {ASSET_EXPIRED_TIME} from '@/core/database/expiry'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isFresh} from '@/core/foundation/isFresh'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {reportError} from '@/platform/crashReports'
import {renewBalances} from '../balances/renewBalances'
import {renewAfterDelivery, renewTokens} from './renewAfterDelivery'

type Mined = BusEvents['TX_COMPLETED'][0]

/** Hashes of transactions that have renewed what they changed. The home is another one after each unlock. */
const heard = new Set<string>()

/** Renews the totals after each transaction of the wallet. The history renews the sender's tokens; this, the others'. */
export function useRenewWhenMined() {
  useEffect(() => {
    const hear = (mined: Mined) => void renew(mined).catch(reportError)
    eventBus.on(EVENTS.TX_COMPLETED, hear)
    renewMissed().catch(reportError)
    return () => void eventBus.off(EVENTS.TX_COMPLETED, hear)
  }, [])
}

async function renew({address, hash}: Mined) {
  heard.add(hash)
  const sent = transactionHistoryService.getTransactionGroups({address}).flatMap(({txs}) => txs)
  const others = await otherAddressesIn(sent.filter(tx => tx.hash === hash))
  renewBalances([address, ...others])
  await Promise.all(others.map(renewTokens))
}

/** A locked wallet has no home that could hear of a transaction. What was read long before has expired by itself. */
async function renewMissed() {
  const sent = transactionHistoryService.getTransactionGroups().map(({maxGasTx}) => maxGasTx)
  const missed = sent.filter(
    ({hash = '', completedAt = 0}) => isFresh(completedAt, ASSET_EXPIRED_TIME) && !heard.has(hash),
  )
  for (const {hash = ''} of missed) heard.add(hash)
  const others = await otherAddressesIn(missed)
  await Promise.all(others.map(renewAfterDelivery))
}

/** The wallet's addresses that transactions of others name: a Safe that they execute, or a recipient of coins or tokens. */
async function otherAddressesIn(sent: readonly TxHistoryRecord[]): Promise<string[]> {
  const calls = sent.map(({address, rawTx: {to = '', data = ''}}) => ({
    sender: address.toLowerCase(),
    call: `${to} ${data}`.toLowerCase(),
  }))
  const accounts = await keyringService.getAllVisibleAccountsArray()
  const addresses = new Set(accounts.map(({address}) => address.toLowerCase()))
  return [...addresses].filter(address =>
    calls.some(({sender, call}) => sender !== address && call.includes(address.slice(2))),
  )
}
