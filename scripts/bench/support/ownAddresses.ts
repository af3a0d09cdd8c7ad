import {mock} from 'node:test'
import {setImmediate} from 'node:timers/promises'
import {getDefaultStore} from 'jotai'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {keyringService} from '@/core/container'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {PASSWORD} from './largeWallet'

/** What an address in use is worth: something on each of many chains. */
export function oldBalance() {
  const chain = {community_id: 1, name: 'Play Chain', logo_url: 'https://static.example/chain.png', usd_value: 1}
  const chain_list = Array.from({length: 50}, (_, index) => ({...chain, id: `chain${index}`}))
  return {total_usd_value: 50, chain_list}
}

/** Adds private keys to this process's wallet until it has so many addresses. Gives them all. */
export async function growWallet(count: number): Promise<string[]> {
  if (!keyringService.isBooted()) await keyringService.boot(PASSWORD)
  const {length} = await keyringService.getAllVisibleAccountsArray()
  const keys = Array.from({length: count - length}, (_, index) => (length + index + 1).toString(16).padStart(64, '0'))
  await keyringService.addKeyring(new SimpleKeyring(keys))
  await getDefaultStore().set(accountsAtom)
  return (await keyringService.getAllVisibleAccountsArray()).map(({address}) => address)
}

/** Runs the work while the clock runs ahead, because large wallets ask at a pace. */
export async function withFastClock(work: () => Promise<unknown>) {
  mock.timers.enable({apis: ['Date', 'setInterval', 'setTimeout'], now: Date.now()})
  let isDone = false
  const done = work().finally(() => {
    isDone = true
  })
  while (!isDone) {
    await setImmediate()
    mock.timers.tick(100)
  }
  mock.timers.reset()
  await done
}
