/*
 * Gives tests a wallet without a user interface: fresh random accounts, a client of the remote
 * API, and a way to sign and submit a transaction. A wish holds only what matters to a test, and
 * submitTx fills in the chain, nonce, value, gas and fees. The signature is made locally, and the
 * API gets it in parts instead of as one raw transaction.
 */
import {type Address, type Hex, isHex, parseTransaction, toHex} from 'viem'
import {generatePrivateKey, privateKeyToAccount} from 'viem/accounts'
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {SubmitTxRequest} from '@/core/foundation/api/records/transactions'
import {SignApiPlugin} from '@/core/foundation/api/SignApiPlugin'

export const GAS = 300_000n
export const GAS_PRICE = 5_000_000_000n

/** The app's own client of the remote API. */
export function connect(host: string) {
  const client = new OpenApiService({store: {host}, plugin: SignApiPlugin})
  client.initSync()
  return client
}

export type TestAccount = ReturnType<typeof newAccount>

export const newAccount = () => privateKeyToAccount(generatePrivateKey())

export interface Wish {
  chainId?: number
  to?: Address
  value?: bigint
  data?: Hex
  nonce?: number
  legacy?: boolean
  gasType?: SubmitTxRequest['backend_push_require']['gas_type']
  /** Login of the gas account. */
  sig?: string
}

/** Signs as a wallet does, and hands the parts in as the wallet's submit request has them. */
export async function submitTx(api: OpenApiService, account: TestAccount, wish: Wish) {
  const {chainId = 1, legacy, nonce = 0, value = 0n, gasType = null, sig, ...call} = wish
  const common = {chainId, nonce, value, gas: GAS, ...call}
  const tip = GAS_PRICE / 2n
  const raw = legacy
    ? await account.signTransaction({...common, type: 'legacy', gasPrice: GAS_PRICE})
    : await account.signTransaction({...common, type: 'eip1559', maxFeePerGas: GAS_PRICE, maxPriorityFeePerGas: tip})
  // Signing gives one serialized transaction, so it is parsed again to get the signature's parts
  // for the request.
  const {r = '', s = '', v, yParity = 0} = parseTransaction(raw)
  const price = toHex(GAS_PRICE)
  const fees = legacy ? {gasPrice: price} : {maxFeePerGas: price, maxPriorityFeePerGas: toHex(tip)}
  // A value of zero goes in as '0x', whereas a nonce of zero becomes '0x0'. The gas of 300,000
  // becomes '0x493e0'.
  const quantities = {nonce: toHex(nonce), value: value ? toHex(value) : '0x', gas: toHex(GAS), v: toHex(v ?? yParity)}
  const {tx_id, access_token} = await api.submitTxV2({
    context: {tx: {...call, ...fees, ...quantities, chainId, from: account.address, r, s}, origin: 'ferno', log_id: ''},
    backend_push_require: {gas_type: gasType},
    mev_share_model: 'ferno',
    ...(sig && {sig}),
  })
  // Also narrows tx_id to a hex type, so callers can wait for it as a hash.
  if (!isHex(tx_id)) throw new Error('no hash')
  return {hash: tx_id, access_token}
}
