/*
 * Gives the wallet's addresses their funds and a short past on the local chain. The funds come
 * first, since the first seed address pays for the transactions that follow. These are sent and
 * mined one by one, so the history has a fixed order.
 */
import {
  type Address,
  createWalletClient,
  encodeFunctionData,
  erc20Abi,
  type Hex,
  http,
  parseAbi,
  parseEther,
  parseUnits,
  publicActions,
} from 'viem'
import {mnemonicToAccount} from 'viem/accounts'
import {TOKENS} from '../../local-network/chain/catalog'
import {CONTRACTS} from '../../local-network/chain/operator'
import {waitUntilMined} from '../../local-network/chain/waitUntilMined'
import {LocalNetworkControl} from '../../local-network/control/LocalNetworkControl'
import type {LocalNetwork} from '../../local-network/startLocalNetwork'
import {ADDRESSES, FRIEND, SEED_PHRASE} from './contents'

const exchangeAbi = parseAbi(['function buyTokens(uint256 minimum) payable'])

/**
 * Builds a call to the dollar contract. The amount is decimal text, scaled by the token's own
 * decimals, so '120.5' stays exact.
 */
const dollars = (functionName: 'transfer' | 'approve', to: Address, amount: string) => ({
  to: CONTRACTS.dollar,
  data: encodeFunctionData({abi: erc20Abi, functionName, args: [to, parseUnits(amount, TOKENS.dollar.decimals)]}),
})

const PAST: {to: Address; value?: bigint; data?: Hex}[] = [
  {to: FRIEND, value: parseEther('0.25')},
  dollars('transfer', ADDRESSES.key, '120.5'),
  dollars('approve', CONTRACTS.exchange, '1000'),
  {to: CONTRACTS.exchange, value: parseEther('0.5'), data: encodeFunctionData({abi: exchangeAbi, args: [0n]})},
]

/** Every address receives play money. On Ethereum the first one then pays twice, approves and swaps. */
export async function makeHistory({apiUrl, rpcUrls}: LocalNetwork) {
  const control = new LocalNetworkControl(apiUrl)
  await Promise.all(Object.values(ADDRESSES).map(address => control.welcome(address)))
  const client = createWalletClient({
    account: mnemonicToAccount(SEED_PHRASE),
    transport: http(rpcUrls[1]),
  }).extend(publicActions)
  for (const transaction of PAST) {
    const hash = await client.sendTransaction({chain: null, ...transaction})
    // A reverted transaction is mined as well, so the status has to be checked, or a failed step
    // would leave a gap in the history unnoticed.
    const {status} = await waitUntilMined(client, hash)
    if (status !== 'success') throw new Error(`the transaction to ${transaction.to} failed`)
  }
}
