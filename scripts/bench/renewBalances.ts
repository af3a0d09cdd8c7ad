/*
 * Counts the characters that one forced round of balances writes for ten addresses and for 300,
 * with both API calls answered from memory.
 */
import {openapi} from '@/core/foundation/api/openapi'
import {loadBalanceAccounts} from '@/core/portfolio/balances/balanceAccounts'
import {countWritten} from './support/countWritten'
import {growWallet, oldBalance, withFastClock} from './support/ownAddresses'

export const name = 'what a round of balances writes for 300 addresses / for ten'
/**
 * There are 30 times as many addresses, so writes that grow in proportion give about 30.
 */
export const limit = 35

export async function run(): Promise<number> {
  openapi.getTotalBalanceV2 = async () => oldBalance()
  openapi.getAppChainList = async () => ({apps: []})

  // Ten has to come first, because growWallet only adds addresses.
  const forTen = await writtenByRound(10)
  return (await writtenByRound(300)) / forTen
}

async function writtenByRound(count: number): Promise<number> {
  await growWallet(count)
  return countWritten(() => withFastClock(() => loadBalanceAccounts({fromApi: true})))
}
