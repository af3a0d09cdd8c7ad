import {createPublicClient, createWalletClient, http, parseGwei} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {ADDRESSES, FRIEND} from '../walletTest'
import {PRIVATE_KEY} from './contents'
import type {World} from './startWorld'

/** With the private key that this wallet holds too. */
export async function payFromAnotherWallet(world: World, payment: {value: bigint}) {
  const other = createWalletClient({account: privateKeyToAccount(PRIVATE_KEY), transport: http(world.rpcUrls[1])})
  const hash = await other.sendTransaction({...payment, to: FRIEND, chain: null})
  await createPublicClient({transport: http(world.rpcUrls[1])}).waitForTransactionReceipt({hash})
}

/** Leaves the private key's address with its tokens, and without a wei. */
export async function takeAllCoins(world: World) {
  const fee = {gas: 21_000n, gasPrice: parseGwei('10')}
  const balance = await createPublicClient({transport: http(world.rpcUrls[1])}).getBalance({address: ADDRESSES.key})
  await payFromAnotherWallet(world, {...fee, value: balance - fee.gas * fee.gasPrice})
}
