/*
 * Plays an owner of a Safe who works outside the app: it reads the Safe's queue, posts a signed
 * proposal to it, and executes a queued payment on chain. The queue is reached through the
 * network's API, while the hash and the execution go through the node of chain 1. A proposal has
 * to be queued before it can be executed, because execution takes the recipient, the value and the
 * signatures from there.
 */
import {
  type Address,
  concat,
  createPublicClient,
  createWalletClient,
  getAddress,
  type Hex,
  http,
  zeroAddress,
} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {add0x} from '@/core/foundation/format/address'
import type {SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {safeAbi} from '../safe/safeOnChain'
import type {LocalNetwork} from '../startLocalNetwork'

// What an owner with another wallet does with a Safe on Ethereum.

interface Proposal {
  to: Address
  value?: bigint
  operation?: number
  gasPrice?: bigint
  refundReceiver?: Address
  nonce?: bigint
}

const queueUrl = ({apiUrl}: LocalNetwork, safe: Address) =>
  `${apiUrl}/safe-service/eth/api/v2/safes/${getAddress(safe)}/multisig-transactions/`

/** Newest first. */
export async function queueOf(network: LocalNetwork, safe: Address): Promise<SafeTransactionRecord[]> {
  return (await (await fetch(queueUrl(network, safe))).json()).results
}

export async function proposeToSafe(network: LocalNetwork, safe: Address, ownerKey: Hex, proposal: Proposal) {
  const {to, value = 0n, operation = 0, gasPrice = 0n, refundReceiver = zeroAddress, nonce = 0n} = proposal
  // The contract computes the hash from the same fields that the body repeats, so a field added to
  // one has to be added to the other, or the signature no longer covers what is posted.
  const hash = await createPublicClient({transport: http(network.rpcUrls[1])}).readContract({
    abi: safeAbi,
    address: safe,
    functionName: 'getTransactionHash',
    args: [to, value, '0x', operation, 0n, 0n, gasPrice, zeroAddress, refundReceiver, nonce],
  })
  const owner = privateKeyToAccount(ownerKey)
  // Amounts become strings because JSON.stringify throws on a bigint. The signature is over the
  // bare hash, without the prefix of a personal message.
  const body = JSON.stringify({
    to: getAddress(to),
    value: String(value),
    operation,
    gasPrice: String(gasPrice),
    gasToken: zeroAddress,
    refundReceiver: getAddress(refundReceiver),
    nonce: String(nonce),
    contractTransactionHash: hash,
    sender: owner.address,
    signature: await owner.sign({hash}),
  })
  const reply = await fetch(queueUrl(network, safe), {method: 'POST', body})
  if (!reply.ok) throw new Error(await reply.text())
}

/** Has the Safe carry out the queued payment with this nonce, and waits until it is mined. */
export async function executeInSafe(network: LocalNetwork, safe: Address, executorKey: Hex, nonce: number) {
  // The queue is newest first, so of two proposals with the same nonce the later one is taken.
  const tx = (await queueOf(network, safe)).find(queued => Number(queued.nonce) === nonce)
  if (!tx) throw new Error(`nothing is queued with nonce ${nonce}`)
  // The Safe contract wants signatures in ascending order of owner address. Comparing as numbers
  // keeps the letter case of an address out of the order.
  const inOrder = tx.confirmations.toSorted((one, other) => (BigInt(one.owner) < BigInt(other.owner) ? -1 : 1))
  const signatures = concat(inOrder.map(({signature}) => add0x(signature)))
  const transport = http(network.rpcUrls[1])
  // Apart from recipient and value, the arguments are fixed to those of a plain payment. A
  // proposal with another operation, gas price or refund receiver has another hash, which its
  // signatures would not match here.
  const hash = await createWalletClient({account: privateKeyToAccount(executorKey), transport}).writeContract({
    abi: safeAbi,
    address: safe,
    functionName: 'execTransaction',
    args: [getAddress(tx.to), BigInt(tx.value), '0x', 0, 0n, 0n, 0n, zeroAddress, zeroAddress, signatures],
    chain: null,
  })
  await createPublicClient({transport}).waitForTransactionReceipt({hash})
}
