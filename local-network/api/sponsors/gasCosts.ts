import {formatEther} from 'viem'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {LocalChain} from '../../chain/LocalChain'
import {PLACED} from '../../chain/parties'
import type {Arguments} from '../Arguments'

const TRANSFER_GAS = 21_000n

export const gasPriceOf = (tx: Arguments) => tx.quantity('maxFeePerGas') || tx.quantity('gasPrice')

/** The coins that a sender must hold for the gas before a node takes the transaction. */
export const maximumFee = (tx: Arguments) => (tx.quantity('gas') || tx.quantity('gasLimit')) * gasPriceOf(tx)

/** The gas account sends the coins to the sender first, and charges that transfer too. */
export function gasAccountCost({coin}: LocalChain, tx: Arguments): GasAccountCheck['gas_account_cost'] {
  const dollars = (coins: bigint) => Number(formatEther(coins)) * coin.price
  const estimate_tx_cost = dollars(maximumFee(tx))
  const gas_cost = dollars(TRANSFER_GAS * gasPriceOf(tx))
  return {estimate_tx_cost, gas_cost, total_cost: estimate_tx_cost + gas_cost}
}

export const NO_FREE_GAS = 'Only greetings in the Play Guestbook get free gas'

export const hasFreeGas = (tx: Arguments) => tx.optionalText('to')?.toLowerCase() === PLACED.Guestbook
