import {BigNumber} from 'bignumber.js'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, GaslessCheck, GaslessPromotion, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

interface FreeGasOffer {
  canUseGasLess: boolean
  /** Present when a sponsor pays, whatever the balance. */
  gasLessConfig?: GaslessPromotion | undefined
}

/** This promotion is shown in the wallet's own colours. */
const PLAIN_PROMOTION = '0ca5aaa5f0c9217e6f45fe1d109c24fb'

/** Whether somebody else would pay the gas. `tx` has its gas limit in `gas` and its price in `gasPrice`. */
export async function checkGasLessStatus(tx: ApiTx, preExec: PreExecResult): Promise<FreeGasOffer> {
  const {send_token_list, receive_token_list} = preExec.balance_change
  const check = await openapi.gasLessTxCheck({
    tx,
    usdValue: BigNumber.max(usdValueOf(send_token_list), usdValueOf(receive_token_list)).toNumber(),
    preExecSuccess: preExec.pre_exec.success,
    gasUsed: preExec.gas.gas_used,
  })
  return offerOf(check)
}

/** The same for transactions that are sent together. */
export async function checkBatchGasLess(txs: readonly ApiTx[]): Promise<FreeGasOffer> {
  return offerOf(await openapi.gasLessTxsCheck({tx_list: txs}))
}

function offerOf({is_gasless, promotion}: GaslessCheck): FreeGasOffer {
  if (!is_gasless || !promotion?.config) return {canUseGasLess: is_gasless}
  const colors = promotion.id === PLAIN_PROMOTION && {dark_color: '', theme_color: ''}
  return {canUseGasLess: true, gasLessConfig: {...promotion.config, ...colors}}
}

function usdValueOf(tokens: readonly TokenItem[]): BigNumber {
  const values = tokens.map(({raw_amount, decimals, price}) =>
    new BigNumber(raw_amount || 0).shiftedBy(-decimals).times(price || 0),
  )
  return BigNumber.sum(0, ...values)
}
