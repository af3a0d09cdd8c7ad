import type {Address, Hash} from 'viem'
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
  /** A push that is repeated is charged once: the coins are there, or on their way. */
  const sponsored = new Map<string, Promise<void>>()

  async function pay({chain, tx, hash}: Push, payer: Address | false, usd_value: number) {
    await chain.fund(tx.address('from'), maximumFee(tx))
    if (payer) accounts.charge(payer, {chain_id: chain.serverId, tx_id: hash, usd_value})
  }

  return async (push: Push): Promise<Pick<SubmittedTx, 'access_token'>> => {
    const {chain, tx, gasType, login} = push
    if (!gasType) return {}
    const from = tx.address('from')
    if (gasType === 'gasless' && !hasFreeGas(tx)) throw new ApiError(NO_FREE_GAS)
    if (gasType !== 'gasless' && gasType !== 'gas_account') throw new ApiError(`nobody pays gas as ${gasType}`)
    const payer = gasType === 'gas_account' && (login ? accounts.ownerOf(login) : from)

    const key = [chain.id, from, tx.quantity('nonce'), maximumFee(tx)].join()
    if (!sponsored.has(key)) {
      const usd_value = gasAccountCost(chain, tx).total_cost
      if (payer && accounts.describe(payer).balance < usd_value) throw new ApiError('the gas account has not enough')
      sponsored.set(key, pay(push, payer, usd_value))
    }
    await sponsored.get(key)
    // The signed transaction shows who pays as well as a login would.
    return payer && !login ? {access_token: accounts.grantLogin(payer)} : {}
  }
}
