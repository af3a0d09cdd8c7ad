import {type Address, erc20Abi, formatUnits, getAddress, type Hash, parseEther, parseUnits} from 'viem'
import type {GasAccountHistory, WithdrawTarget} from '@/core/foundation/api/records/gasAccount'
import {GAS_ACCOUNT_WITHDRAWED_ADDRESS, L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'
import {unixNow} from '@/core/foundation/unixNow'
import {TOKENS} from '../../chain/catalog'
import type {LocalChain} from '../../chain/LocalChain'
import {ApiError} from '../ApiError'
import type {GasAccounts} from './GasAccounts'

/** Dollars. */
const WITHDRAW_FEE = 0.25
const PAYABLE = 100_000

/** Dollars between a gas account and an address on a chain. */
interface Transfer {
  id: Address
  user: Address
  chain: LocalChain
  amount: number
}

type Sent = Transfer & {hash: Hash; createdAt: number}
type Deposit = Sent & {nonce: number}

/** Deposits and withdrawals. Each is pending until the chain shows it. */
export class GasAccountTransfers {
  readonly #accounts: GasAccounts
  readonly #chains: readonly LocalChain[]
  readonly #reported = new Set<string>()
  readonly #deposits = new Set<Deposit>()
  readonly #withdrawals = new Set<Sent>()
  /** Credited deposits, and withdrawals with a negative amount. Their sum may still go back. */
  readonly #ledger = new Set<Transfer>()

  constructor(accounts: GasAccounts, chains: readonly LocalChain[]) {
    this.#accounts = accounts
    this.#chains = chains
  }

  /** A report that is repeated changes nothing. */
  reportDeposit(deposit: Omit<Deposit, 'createdAt'>) {
    const key = [deposit.chain.id, deposit.user, deposit.nonce].join()
    if (!this.#reported.has(key)) this.#deposits.add({...deposit, createdAt: unixNow()})
    this.#reported.add(key)
  }

  async withdraw(wish: Transfer) {
    const {id, user, chain, amount} = wish
    const most = Math.min(this.#accounts.describe(id).balance, this.#limit(id, user, chain))
    if (amount < WITHDRAW_FEE || amount > most) throw new ApiError('this amount cannot be withdrawn')
    // Taken before the payment, so that a second request meanwhile finds nothing.
    const debit = {...wish, amount: -amount}
    this.#ledger.add(debit)
    this.#accounts.changeBalance(id, -amount)
    try {
      this.#withdrawals.add({...wish, hash: await payOut(chain, user, amount - WITHDRAW_FEE), createdAt: unixNow()})
    } catch (error) {
      this.#ledger.delete(debit)
      this.#accounts.changeBalance(id, amount)
      throw error
    }
  }

  /** Books what the chains have mined since. */
  async settle() {
    for (const deposit of [...this.#deposits]) await this.#settleDeposit(deposit)
    for (const withdrawal of [...this.#withdrawals]) {
      const {id, user, chain, hash, amount} = withdrawal
      const isMined = (await chain.activity.of(user)).some(activity => activity.hash === hash)
      if (!isMined || !this.#withdrawals.delete(withdrawal)) continue
      this.#accounts.record(id, {chain_id: chain.serverId, tx_id: hash, usd_value: amount, history_type: 'withdraw'})
    }
  }

  pending(id: Address): Pick<GasAccountHistory, 'recharge_list' | 'withdraw_list'> {
    const list = (transfers: Iterable<Sent>) =>
      [...transfers]
        .filter(transfer => transfer.id === id)
        .map(({hash, chain, amount, createdAt}) => ({
          tx_id: hash,
          chain_id: chain.serverId,
          amount,
          create_at: createdAt,
        }))
    return {recharge_list: list(this.#deposits), withdraw_list: list(this.#withdrawals)}
  }

  /** Money goes back only where it came from. */
  targets(id: Address): WithdrawTarget[] {
    const users = new Set([...this.#ledger].filter(entry => entry.id === id).map(({user}) => user))
    return [...users].map(user => ({
      recharge_addr: user,
      total_withdraw_limit: this.#chains.reduce((sum, chain) => sum + this.#limit(id, user, chain), 0),
      recharge_chain_list: this.#chains.map(chain => ({
        chain_id: chain.serverId,
        withdraw_limit: this.#limit(id, user, chain),
        withdraw_fee: WITHDRAW_FEE,
        l1_balance: PAYABLE,
      })),
    }))
  }

  #limit(id: Address, user: Address, chain: LocalChain): number {
    const entries = [...this.#ledger].filter(entry => entry.id === id && entry.user === user && entry.chain === chain)
    return Math.round(entries.reduce((sum, {amount}) => sum + amount, 0) * 100) / 100
  }

  /** The chain's amount counts, not the reported one. A nonce that was used for something else ends the wait. */
  async #settleDeposit(deposit: Deposit) {
    const {id, user, chain, nonce} = deposit
    if ((await chain.client.getTransactionCount({address: user})) <= nonce) return
    const paid = await readPayment(deposit)
    if (!this.#deposits.delete(deposit) || !paid) return
    this.#ledger.add({id, user, chain, amount: paid.amount})
    this.#accounts.credit(id, {chain_id: chain.serverId, tx_id: paid.hash, usd_value: paid.amount})
  }
}

/** Goes by the nonce: a transfer that was sped up has another hash than the reported one. */
async function readPayment({user, chain, nonce}: Deposit) {
  for (const {hash, from, movements} of await chain.activity.of(user)) {
    const paid = movements.find(
      ({token, to}) => token === chain.contracts.dollar && to === L2_DEPOSIT_ADDRESS_MAP[chain.enum],
    )
    if (!paid || from !== user || (await chain.client.getTransaction({hash})).nonce !== nonce) continue
    return {hash, amount: Number(formatUnits(paid.amount, TOKENS.dollar.decimals))}
  }
  return undefined
}

/** From the address by which wallets know a withdrawal. */
async function payOut({client, contracts, fund}: LocalChain, to: Address, dollars: number): Promise<Hash> {
  const account = getAddress(GAS_ACCOUNT_WITHDRAWED_ADDRESS)
  const amount = parseUnits(dollars.toFixed(TOKENS.dollar.decimals), TOKENS.dollar.decimals)
  await fund(account, amount, contracts.dollar)
  await client.setBalance({address: account, value: parseEther('1')})
  await client.impersonateAccount({address: account})
  const call = {address: contracts.dollar, abi: erc20Abi, functionName: 'transfer', args: [to, amount]} as const
  return client.writeContract({...call, account, chain: null})
}
