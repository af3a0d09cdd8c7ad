/*
 * Serves the gas account: login, balance, history and cost checks in one group of routes,
 * deposits, store orders and withdrawals in the other. Both groups work on the gas accounts of the
 * world and on one shared object for transfers, so what one group reports can show as pending in
 * the history that the other gives. Routes that act for a logged-in holder pass the login and the
 * account id through ownerOf and go on with the id it returns.
 */
import type {
  GasAccount,
  GasAccountCheck,
  GasAccountHistory,
  WithdrawTarget,
} from '@/core/foundation/api/records/gasAccount'
import {PARTIES} from '../../chain/parties'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import type {Endpoint, Endpoints} from '../Endpoint'
import {GasAccountTransfers} from '../sponsors/GasAccountTransfers'
import {gasAccountCost} from '../sponsors/gasCosts'
import {StoreOrders} from '../sponsors/StoreOrders'
import {findToken, readBalance, tokenItem} from '../tokens'
import {findChain, findOwner, type World} from '../World'

/** Before any answer, the transfers that have been mined since the last one are booked. */
export function gasAccountEndpoints(world: World): Endpoints {
  // Made once and handed to both groups: with one object each, the history would not see the
  // deposits and withdrawals that the money routes start.
  const transfers = new GasAccountTransfers(world.gasAccounts, world.chains)
  const endpoints = {...accountEndpoints(world, transfers), ...moneyEndpoints(world, transfers)}
  // Wraps each route without changing its arguments. If settling fails, the request fails with it
  // and the answer does not run, so no balance is read from half-booked accounts.
  return Object.fromEntries(
    Object.entries(endpoints).map(([route, answer]): [string, Endpoint] => [
      route,
      (args, login) => transfers.settle().then(() => answer(args, login)),
    ]),
  )
}

function moneyEndpoints(world: World, transfers: GasAccountTransfers): Endpoints {
  const {chains, gasAccounts: accounts} = world
  // One object serves both pay_info and confirm_iap_order, so what it keeps between the two calls
  // is still there for the second.
  const orders = new StoreOrders(accounts)
  // The part that deposits and withdrawals have in common. A missing amount counts as zero.
  const readTransfer = (args: Arguments, login: string) => ({
    id: accounts.ownerOf(login, args.address('account_id')),
    user: args.address('user_addr'),
    chain: findChain(world, args),
    amount: args.number('amount', 0),
  })
  return {
    'GET /v1/user/recharge_token_list': async args => {
      // Two entries for each chain, the dollar before the coin, and the answer keeps that order
      // although the balances are read at the same time.
      const owner = await findOwner(world, args)
      // A coin is worth no dollar. The wallet must not send one for each.
      const ids = chains.flatMap(chain => [chain.contracts.dollar, chain.serverId].map(id => ({chain, id})))
      return Promise.all(
        ids.map(async ({chain, id}) => {
          const token = await findToken(chain, id)
          return tokenItem(world, chain, token, await readBalance(chain, owner, token))
        }),
      )
    },
    'POST /v1/gas_account/recharge': (args, login) => {
      // A deposit reported without a nonce gets -1, which no real transaction can have.
      transfers.reportDeposit({...readTransfer(args, login), hash: args.hash('tx_id'), nonce: args.number('nonce', -1)})
      return {success: true}
    },
    'POST /v2/gas_account/pay_info': args => ({account: {uuid: orders.newToken(args.address('id'))}}),
    'POST /v1/gas_account/confirm_iap_order': args => {
      orders.confirm(args.text('transaction_id'), args.text('product_id'))
      return {success: true}
    },
    'GET /v1/gas_account/withdraw_list': (args, login): WithdrawTarget[] =>
      transfers.targets(accounts.ownerOf(login, args.address('id'))),
    'POST /v1/gas_account/withdraw': async (args, login) => {
      const wish = readTransfer(args, login)
      // This must come before the withdrawal starts. One store order bars the account from
      // withdrawing at all, whatever the amount.
      if (accounts.describe(wish.id).has_iap_order) throw new ApiError('what a store was paid does not go back')
      await transfers.withdraw(wish)
      return {success: true}
    },
  }
}

function accountEndpoints({chains, gasAccounts: accounts}: World, transfers: GasAccountTransfers): Endpoints {
  return {
    'GET /v1/gas_account/sign_text': args => ({text: accounts.signText(args.address('account_id'))}),
    'POST /v1/gas_account/login': async (args, login) => ({
      success: await accounts.logIn(args.address('account_id'), login),
    }),
    'POST /v1/gas_account/logout': (args, login) => {
      // The returned id is not needed, but the call has to go through before the login ends: if it
      // throws, the login stays as it was.
      accounts.ownerOf(login, args.address('account_id'))
      accounts.logOut(login)
      return {success: true}
    },
    'GET /v1/gas_account': (args, login): {account: GasAccount} => ({
      account: accounts.describe(accounts.ownerOf(login, args.address('id'))),
    }),
    'GET /v2/gas_account': (args): {account: GasAccount} => ({account: accounts.describe(args.address('id'))}),
    'GET /v1/gas_account/aml': args => ({is_risk: args.address('id') === PARTIES.blocked}),
    'GET /v1/gas_account/history': (args, login): GasAccountHistory => {
      const id = accounts.ownerOf(login, args.address('account_id'))
      const entries = accounts.history(id)
      const pending = transfers.pending(id)
      // Only booked entries are paged; the pending lists come whole with each page. The total
      // counts all three: 12 entries, one deposit and one withdrawal under way make 14.
      const total = entries.length + pending.recharge_list.length + pending.withdraw_list.length
      return {history_list: args.page(entries), ...pending, pagination: {total}}
    },
    'POST /v1/gas_account/check_txs': (args, login): GasAccountCheck => {
      const id = args.address('account_id')
      // Without a login the account is described by its address alone, so costs can be checked
      // before logging in.
      const {balance, no_register} = accounts.describe(login ? accounts.ownerOf(login, id) : id)
      // A transaction on a chain that is not in the world leaves undefined in the list. That sets
      // chain_not_support, and the sums count it as zero.
      const costs = args.records('tx_list').map(tx => {
        const chain = chains.find(chain => BigInt(chain.id) === tx.quantity('chainId'))
        return chain && gasAccountCost(chain, tx)
      })
      const sum = (part: keyof GasAccountCheck['gas_account_cost']) =>
        costs.reduce((total, cost) => total + (cost?.[part] ?? 0), 0)
      // Costs of 1 and 2 need a balance of at least 3. An empty account is not enough even when
      // the total is zero, since the balance must also be above zero.
      const total_cost = sum('total_cost')
      return {
        is_gas_account: !no_register,
        chain_not_support: costs.includes(undefined),
        balance_is_enough: balance > 0 && balance >= total_cost,
        gas_account_cost: {estimate_tx_cost: sum('estimate_tx_cost'), gas_cost: sum('gas_cost'), total_cost},
      }
    },
  }
}
