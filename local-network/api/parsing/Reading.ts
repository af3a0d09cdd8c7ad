import {type Abi, decodeFunctionData, type Hex} from 'viem'
import type {SingleAction} from '@/core/foundation/api/records/actions'
import type {LocalChain} from '../../chain/LocalChain'
import type {TxCall} from '../simulation/simulate'
import {readToken, tokenItem} from '../tokens'
import type {World} from '../World'

/** A call of a contract, and where to look up what it names. */
export interface Reading extends Required<TxCall> {
  world: World
  chain: LocalChain
}

/** Gives nothing for a call that is not of its kind. */
export type CallParser = (reading: Reading) => Promise<SingleAction | undefined>

/** Nothing if the data is no call of one of these functions. */
export function decodeCall<const Functions extends Abi>(abi: Functions, data: Hex) {
  try {
    return decodeFunctionData({abi, data})
  } catch {
    return undefined
  }
}

/** An amount of a token, or of the coin. Nothing if the chain has no such token. */
export async function readAmount({world, chain}: Pick<Reading, 'world' | 'chain'>, id: string, amount: bigint) {
  const token = await readToken(chain, id)
  return token && tokenItem(world, chain, token, amount)
}
