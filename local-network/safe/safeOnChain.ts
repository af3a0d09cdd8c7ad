/*
 * Reads the state of a Safe from its contract and checks signatures against a list of owners.
 * Callers get the owners from readSafe and pass them, with the hash, to readConfirmation. Whatever
 * is not acceptable ends in refuse, which throws an ApiError with an HTTP status.
 */
import {
  type Address,
  getAddress,
  type Hex,
  hashMessage,
  isAddressEqual,
  isHex,
  numberToHex,
  parseAbi,
  recoverAddress,
} from 'viem'
import {ApiError} from '../api/ApiError'
import type {LocalChain} from '../chain/LocalChain'

export const safeAbi = parseAbi([
  'function getOwners() view returns (address[])',
  'function getThreshold() view returns (uint256)',
  'function nonce() view returns (uint256)',
  'function getTransactionHash(address, uint256, bytes, uint8, uint256, uint256, uint256, address, address, uint256) view returns (bytes32)',
  'function getMessageHash(bytes) view returns (bytes32)',
  'function isValidSignature(bytes32, bytes) view returns (bytes4)',
  'function execTransaction(address, uint256, bytes, uint8, uint256, uint256, uint256, address, address, bytes) payable returns (bool)',
])

export interface Confirmation {
  owner: Address
  signature: Hex
  signatureType: 'EOA' | 'ETH_SIGN'
}

/**
 * The return type never lets callers write a refusal after ?? and lets TypeScript narrow types
 * after a check.
 */
export function refuse(reason: string, status = 422): never {
  throw new ApiError(reason, {code: status, status})
}

export async function readSafe({client}: LocalChain, address: Address) {
  // Without code at the address, the reads below would fail with an error that is no ApiError.
  if (!(await client.getCode({address}))) refuse(`there is no Safe at ${address}`, 404)
  const safe = {abi: safeAbi, address}
  const [owners, threshold, nonce] = await Promise.all([
    client.readContract({...safe, functionName: 'getOwners'}),
    client.readContract({...safe, functionName: 'getThreshold'}),
    client.readContract({...safe, functionName: 'nonce'}),
  ])
  return {owners, threshold, nonce}
}

/** Refuses a signature that the contract would not count for this hash. */
export async function readConfirmation(
  owners: readonly Address[],
  hash: Hex,
  signature: string,
): Promise<Confirmation> {
  // 132 characters are 0x and two digits for each of 65 bytes.
  if (!isHex(signature) || signature.length !== 132) refuse('the signature must have 65 bytes')
  const v = Number.parseInt(signature.slice(-2), 16)
  if (![27, 28, 31, 32].includes(v)) refuse(`the signature's v is ${v}`)
  // Safe marks a signature over the prefixed message by adding 4 to v: 31 stands for 27 and 32 for
  // 28. Recovery needs the plain value and the prefixed hash.
  const isPersonal = v > 30
  const signer = await recoverAddress({
    hash: isPersonal ? hashMessage({raw: hash}) : hash,
    signature: `0x${signature.slice(2, -2)}${numberToHex(isPersonal ? v - 4 : v).slice(2)}`,
  }).catch(() => refuse('the signature is not valid'))
  // Recovery yields some address for nearly any well-formed signature, so this comparison is what
  // rejects a wrong hash or signer.
  if (!owners.some(owner => isAddressEqual(owner, signer))) refuse(`${signer} is not an owner of the Safe`)
  return {owner: getAddress(signer), signature, signatureType: isPersonal ? 'ETH_SIGN' : 'EOA'}
}
