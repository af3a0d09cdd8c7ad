import {type Address, createPublicClient, getAddress, type Hex, http, zeroAddress} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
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
  const hash = await createPublicClient({transport: http(network.rpcUrls[1])}).readContract({
    abi: safeAbi,
    address: safe,
    functionName: 'getTransactionHash',
    args: [to, value, '0x', operation, 0n, 0n, gasPrice, zeroAddress, refundReceiver, nonce],
  })
  const owner = privateKeyToAccount(ownerKey)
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
