import {
  type Address,
  BaseError,
  decodeErrorResult,
  ethAddress,
  getContractAddress,
  type Hex,
  isHex,
  parseAbi,
  RpcRequestError,
  type StateOverride,
  toEventSelector,
} from 'viem'
import type {LocalChain} from '../../chain/LocalChain'
import {type Movement, readMovements} from '../../chain/readMovements'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'

/** What a transaction asks of the chain. Its gas does not matter to a rehearsal. */
export interface TxCall {
  from: Address
  /** Absent when it creates a contract. */
  to?: Address
  value: bigint
  data: Hex
}

export type Outcome = {success: true; gasUsed: bigint; movements: Movement[]} | {success: false; reason: string}

const TOKEN_ERRORS = parseAbi([
  'error ERC20InsufficientBalance(address, uint256, uint256)',
  'error ERC20InsufficientAllowance(address, uint256, uint256)',
])

/** A Safe that was given gas for its transaction does not revert when that fails. */
const SAFE_FAILURE = toEventSelector('ExecutionFailure(bytes32,uint256)')

export function readTxCall(tx: Arguments): TxCall {
  const data = tx.optionalText('data') ?? '0x'
  if (!isHex(data)) throw new ApiError('data must be hexadecimal')
  const to = tx.optionalText('to') && tx.address('to')
  return {from: tx.address('from'), ...(to && {to}), value: tx.quantity('value'), data}
}

/** Runs the call on top of the newest block and of the earlier calls. The chain stays as it is. */
export async function simulate(
  chain: LocalChain,
  call: TxCall,
  earlier: readonly TxCall[],
  stateOverrides?: StateOverride,
): Promise<Outcome> {
  try {
    return await (call.to ? runCalls(chain, [...earlier, call], stateOverrides) : runDeployment(chain, call))
  } catch (error) {
    // The node refuses outright what the sender cannot pay for.
    const refusal = error instanceof BaseError && error.walk(cause => cause instanceof RpcRequestError)
    if (refusal instanceof RpcRequestError) return {success: false, reason: refusal.details}
    throw error
  }
}

/** A Safe runs the code of `to` as its own: for the rehearsal it is given that code, and calls itself. */
export async function simulateDelegateCall(chain: LocalChain, {from, to, data}: TxCall): Promise<Outcome> {
  const code = (to && (await chain.client.getCode({address: to}))) || '0x00'
  return simulate(chain, {from, to: from, value: 0n, data}, [], [{address: from, code}])
}

async function runCalls(
  {client}: LocalChain,
  txs: readonly TxCall[],
  stateOverrides?: StateOverride,
): Promise<Outcome> {
  const calls = txs.flatMap(({from, to, value, data}) => (to ? [{account: from, to, value, data}] : []))
  const [block] = await client.simulateBlocks({blocks: [{calls, stateOverrides}], traceTransfers: true})
  const result = block?.calls.at(-1)
  if (!result) throw new Error('the node ran no call')
  if (result.status !== 'success') return {success: false, reason: revertReason(result.data)}
  const hasFailed = (result.logs ?? []).some(({topics}) => topics[0] === SAFE_FAILURE)
  if (hasFailed) return {success: false, reason: 'the Safe would use up its nonce and do nothing'}
  // The node reports coins as if they were a token at this address.
  const movements = readMovements(result.logs ?? []).map(({token, ...movement}) =>
    token && token !== ethAddress ? {...movement, token} : movement,
  )
  return {success: true, gasUsed: result.gasUsed, movements}
}

/** The node cannot create contracts in a simulated block, so a deployment runs alone and shows only the coins it takes. */
async function runDeployment({client}: LocalChain, {from, value, data}: TxCall): Promise<Outcome> {
  const [gasUsed, nonce] = await Promise.all([
    client.estimateGas({account: from, value, data}),
    client.getTransactionCount({address: from}),
  ])
  const to = getContractAddress({from, nonce: BigInt(nonce)})
  return {success: true, gasUsed, movements: [{from, to, amount: value}]}
}

function revertReason(data: Hex): string {
  try {
    const {errorName, args}: {errorName: string; args: readonly unknown[]} = decodeErrorResult({
      abi: TOKEN_ERRORS,
      data,
    })
    return `execution reverted: ${errorName === 'Error' ? args[0] : errorName}`
  } catch {
    return 'execution reverted'
  }
}
