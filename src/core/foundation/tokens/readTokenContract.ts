import type {Address, PublicClient} from 'viem'
import {hexToString, parseAbi} from 'viem/utils'

/** A client of the token's chain. */
export type TokenContractReader = Pick<PublicClient, 'readContract'>

const DECIMALS = parseAbi(['function decimals() view returns (uint8)', 'function DECIMALS() view returns (uint8)'])
const NAME = parseAbi(['function name() view returns (string)', 'function NAME() view returns (string)'])
/** Some early tokens keep their name in one word. */
const SHORT_NAME = parseAbi(['function name() view returns (bytes32)'])

/** Rejects with the failure of the last way to ask. */
export async function geTokenDecimals(address: Address, client: TokenContractReader): Promise<number> {
  try {
    return await client.readContract({address, abi: DECIMALS, functionName: 'decimals'})
  } catch {
    return client.readContract({address, abi: DECIMALS, functionName: 'DECIMALS'})
  }
}

/** Rejects with the failure of the last way to ask. */
export async function getTokenName(address: Address, client: TokenContractReader): Promise<string> {
  try {
    return await client.readContract({address, abi: NAME, functionName: 'name'})
  } catch {}
  try {
    const word = await client.readContract({address, abi: SHORT_NAME, functionName: 'name'})
    return hexToString(word).replace(/\0+$/, '')
  } catch {}
  return client.readContract({address, abi: NAME, functionName: 'NAME'})
}
