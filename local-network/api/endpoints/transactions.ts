/*
 * Accepts signed transactions from a wallet and answers later questions about them. A submission
 * is stored in a map that all endpoints of one world share. Then either the wallet's own report
 * supplies the hash, or the fields are put together again, checked against their signature,
 * offered to the sponsor and sent to the node. Only once a hash is known does the stored request
 * turn from failed to success.
 */
import {randomUUID} from 'node:crypto'
import {
  type Hash,
  type Hex,
  isHex,
  keccak256,
  numberToHex,
  recoverTransactionAddress,
  serializeTransaction,
  type TransactionSerialized,
} from 'viem'
import type {SubmittedTx, TxRequest} from '@/core/foundation/api/records/transactions'
import {isRecord} from '@/core/foundation/isRecord'
import type {LocalChain} from '../../chain/LocalChain'
import {lowerCase} from '../../chain/lowerCase'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import {callNode} from '../callNode'
import type {Endpoints} from '../Endpoint'
import {createSponsor} from '../sponsors/createSponsor'
import {findChainById, type World} from '../World'

export function transactionEndpoints(world: World): Endpoints {
  const requests = new Map<string, TxRequest>()
  const sponsor = createSponsor(world.gasAccounts)

  const submit = async (args: Arguments, login: string): Promise<SubmittedTx & {req: TxRequest}> => {
    const tx = args.record('context').record('tx')
    const chainId = Number(tx.quantity('chainId'))
    const chain = findChainById(world, chainId)
    const nonce = tx.quantity('nonce')
    // Stored as failed before anything is pushed: if the signature check, the sponsor or the node
    // throws, the entry stays readable in that state with an empty tx_id. The same object is
    // changed below, so the map needs no second write.
    const request: TxRequest = {
      id: randomUUID(),
      nonce: Number(nonce),
      push_status: 'failed',
      is_finished: true,
      is_withdraw: false,
      tx_id: '',
      signed_tx: {from: tx.address('from'), nonce: numberToHex(nonce), chainId},
    }
    requests.set(request.id, request)
    const pushHere = async (): Promise<SubmittedTx> => {
      // The order matters. The sponsor gets the hash of the signed bytes, which is also the hash
      // of the transaction, and an error it throws keeps the transaction from the node.
      const raw = await serialize(tx)
      const gasType = args.record('backend_push_require').optionalText('gas_type')
      const granted = await sponsor({chain, tx, hash: keccak256(raw), gasType, login})
      return {...granted, tx_id: await push(chain, raw)}
    }
    const reported = pushedByWallet(args)
    const submitted = reported ? {tx_id: reported} : await pushHere()
    request.tx_id = submitted.tx_id
    request.push_status = 'success'
    return {...submitted, req: request}
  }

  const findRequest = (args: Arguments): TxRequest => {
    const id = args.text('id')
    const request = requests.get(id)
    if (!request) throw new ApiError(`there is no push request ${id}`, {code: 404})
    return request
  }

  // The list leaves out ids that it does not know, while the single lookup answers them with a
  // 404.
  return {
    'POST /v1/wallet/submit_tx': submit,
    'POST /v2/wallet/submit_tx': submit,
    'GET /v1/wallet/get_tx_requests': (args): TxRequest[] => args.texts('ids').flatMap(id => requests.get(id) ?? []),
    'GET /v1/wallet/get_tx_request': findRequest,
    // This server pushes at once, so there is never anything left to take back.
    'POST /v1/wallet/withdraw_tx': args => {
      throw new ApiError(`the push request ${findRequest(args).id} has ended already`)
    },
  }
}

/** A wallet may push by itself and only report it. */
function pushedByWallet(args: Arguments): Hash | undefined {
  const result = args.record('frontend_push_result')
  if (!result.flag('success')) return undefined
  const hash = result.text('return_tx_id')
  // A reported success without a hex hash counts as no push, so submit then pushes the transaction
  // itself.
  return isHex(hash) ? hash : undefined
}

async function push(chain: LocalChain, raw: Hex): Promise<Hash> {
  const reply = await callNode(chain, {jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [raw]})
  const {result, error} = isRecord(reply) ? reply : {}
  if (isHex(result)) return result
  throw new ApiError(isRecord(error) ? String(error.message) : 'the node refused the transaction')
}

/** Puts the signature back into the transaction, and checks that the sender made it. */
async function serialize(tx: Arguments): Promise<TransactionSerialized> {
  const to = tx.optionalText('to')
  const data = tx.optionalText('data')
  // The gas limit falls back to gasLimit when gas reads as zero, so either field name works. An
  // absent receiver is left out altogether, which makes this the creation of a contract.
  const common = {
    chainId: Number(tx.quantity('chainId')),
    nonce: Number(tx.quantity('nonce')),
    gas: tx.quantity('gas') || tx.quantity('gasLimit'),
    value: tx.quantity('value'),
    ...(to && {to: tx.address('to')}),
    ...(isHex(data) && {data}),
  }
  const v = tx.quantity('v')
  // A quantity has lost its leading zeros, so both halves are padded to a fixed 32 bytes: 1
  // becomes 0x, 63 zeros and a 1.
  const signature = {r: numberToHex(tx.quantity('r'), {size: 32}), s: numberToHex(tx.quantity('s'), {size: 32})}
  // The presence of maxFeePerGas picks the format. The typed one carries a parity, so 27 and 28
  // become 0 and 1, while 0 and 1 stay. The legacy one takes v as it came.
  const raw = tx.optionalText('maxFeePerGas')
    ? serializeTransaction(
        {
          ...common,
          type: 'eip1559',
          maxFeePerGas: tx.quantity('maxFeePerGas'),
          maxPriorityFeePerGas: tx.quantity('maxPriorityFeePerGas'),
        },
        {...signature, yParity: Number(v >= 27n ? v - 27n : v)},
      )
    : serializeTransaction({...common, type: 'legacy', gasPrice: tx.quantity('gasPrice')}, {...signature, v})
  // A field that was altered or lost changes the signed digest, so another address is recovered
  // and nothing is sent. Recovery gives mixed case, hence the lowering.
  const signer = await recoverTransactionAddress({serializedTransaction: raw})
  if (lowerCase(signer) !== tx.address('from')) throw new ApiError('the signature is not the sender’s')
  return raw
}
