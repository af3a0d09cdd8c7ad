import type {Hash} from 'viem'
import type {SubmittedTx} from '@/core/foundation/api/records/transactions'
import type {LocalChain} from '../../chain/LocalChain'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import type {GasAccounts} from './GasAccounts'
import {gasAccountCost, hasFreeGas, maximumFee, NO_FREE_GAS} from './gasCosts'

interface Push {
  chain: LocalChain
  /** Its signature has been checked. */
  tx: Arguments
  hash: Hash
  gasType: string | undefined
  login: string
}

/** Gives a sender the coins for the gas, just before the push: for free, or at the cost of a gas account. */
export function createSponsor(accounts: GasAccounts) {
  /** A push may fail after the coins have arrived. Its retry finds them there. */
  const sponsored = new Set<string>()

  return async ({chain, tx, hash, gasType, login}: Push): Promise<Pick<SubmittedTx, 'access_token'>> => {
    if (!gasType) return {}
    const from = tx.address('from')
    if (gasType === 'gasless' && !hasFreeGas(tx)) throw new ApiError(NO_FREE_GAS)
    if (gasType !== 'gasless' && gasType !== 'gas_account') throw new ApiError(`nobody pays gas as ${gasType}`)
    const payer = gasType === 'gas_account' && (login ? accounts.ownerOf(login) : from)

    const fee = maximumFee(tx)
    const key = [chain.id, from, tx.quantity('nonce'), fee].join()
    if (!sponsored.has(key)) {
      const usd_value = gasAccountCost(chain, tx).total_cost
      if (payer && accounts.describe(payer).balance < usd_value) throw new ApiError('the gas account has not enough')
      await chain.fund(from, fee)
      if (payer) accounts.charge(payer, {chain_id: chain.serverId, tx_id: hash, usd_value})
      sponsored.add(key)
    }
    // The signed transaction shows who pays as well as a login would.
    return payer && !login ? {access_token: accounts.grantLogin(payer)} : {}
  }
}
