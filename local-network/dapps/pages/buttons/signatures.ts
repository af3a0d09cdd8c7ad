/*
 * Builds the messages that grant something by signature alone: a login, a token permit and Permit2
 * allowances. Each function reads the account and the wallet's chain, the permits also read the
 * current nonce from the contract, and then the wallet is asked to sign. The signature is only
 * returned; redeeming it is up to the caller.
 */
import type {Address} from 'viem'
import {createSiweMessage, generateSiweNonce} from 'viem/siwe'
import {unixNow} from '@/core/foundation/unixNow'
import {permit2Abi, playTokenAbi} from '../../../chain/abis'
import {TOKENS} from '../../../chain/catalog'
import {CONTRACTS} from '../../../chain/operator'
import {PLACED} from '../../../chain/parties'
import type {Visit} from './Visit'

const HOUR = 3600
const MONTH = 30 * 24 * HOUR
const fromNow = (seconds: number) => unixNow() + seconds

/**
 * Names, types and order are all part of the hash that the contract rebuilds, so changing any of
 * them makes the signature invalid.
 */
const PERMIT = [
  {name: 'owner', type: 'address'},
  {name: 'spender', type: 'address'},
  {name: 'value', type: 'uint256'},
  {name: 'nonce', type: 'uint256'},
  {name: 'deadline', type: 'uint256'},
] as const

const PERMIT_DETAILS = [
  {name: 'token', type: 'address'},
  {name: 'amount', type: 'uint160'},
  {name: 'expiration', type: 'uint48'},
  {name: 'nonce', type: 'uint48'},
] as const

/** Asks for a login to the site at the origin (EIP-4361). */
export async function signIn({wallet, readAccount}: Visit, origin: string) {
  const account = await readAccount()
  // The domain is the origin without its scheme but with its port, while the uri keeps the whole
  // origin.
  const message = createSiweMessage({
    address: account,
    chainId: await wallet.getChainId(),
    domain: new URL(origin).host,
    uri: origin,
    nonce: generateSiweNonce(),
    version: '1',
  })
  return wallet.signMessage({account, message})
}

/** Asks for an allowance of Play Dollar by signature (EIP-2612). */
export async function signPermit({wallet, readAccount}: Visit, spender: Address, value: bigint) {
  const owner = await readAccount()
  const address = CONTRACTS.dollar
  // The token accepts only its current nonce for the owner. Two permits signed before either is
  // redeemed share one nonce, so only the first can be used.
  const nonce = await wallet.readContract({address, abi: playTokenAbi, functionName: 'nonces', args: [owner]})
  return wallet.signTypedData({
    account: owner,
    domain: {name: TOKENS.dollar.name, version: '1', chainId: await wallet.getChainId(), verifyingContract: address},
    types: {Permit: PERMIT},
    primaryType: 'Permit',
    message: {owner, spender, value, nonce, deadline: BigInt(fromNow(HOUR))},
  })
}

/** Asks for allowances through Permit2, which has one message for a single token and another for a list. */
export async function signPermit2(visit: Visit, spender: Address, amounts: [token: Address, amount: bigint][]) {
  const {wallet} = visit
  const account = await visit.readAccount()
  const permit2 = {address: PLACED.Permit2, abi: permit2Abi, functionName: 'allowance'} as const
  // The reads run together, yet the list keeps the order of the amounts.
  const list = await Promise.all(
    amounts.map(async ([token, amount]) => {
      // The nonce is the third value of the allowance, and Permit2 counts it separately for each
      // owner, token and spender.
      const [, , nonce] = await wallet.readContract({...permit2, args: [account, token, spender]})
      return {token, amount, expiration: fromNow(MONTH), nonce}
    }),
  )
  // One entry is sent as a bare object, several as an array. An empty list would count as a batch.
  const isSingle = list.length === 1
  const primaryType: string = isSingle ? 'PermitSingle' : 'PermitBatch'
  const fields = [
    {name: 'details', type: isSingle ? 'PermitDetails' : 'PermitDetails[]'},
    {name: 'spender', type: 'address'},
    {name: 'sigDeadline', type: 'uint256'},
  ]
  const types: Record<string, readonly {name: string; type: string}[]> = {
    [primaryType]: fields,
    PermitDetails: PERMIT_DETAILS,
  }
  // Permit2's domain has no version, unlike Play Dollar's. The signature must be redeemed within
  // an hour, but the allowance it grants lasts 30 days from now.
  return wallet.signTypedData({
    account,
    domain: {name: 'Permit2', chainId: await wallet.getChainId(), verifyingContract: PLACED.Permit2},
    types,
    primaryType,
    message: {details: isSingle ? list[0] : list, spender, sigDeadline: BigInt(fromNow(HOUR))},
  })
}
