import type {GasAccount, GasAccountCheck, GasAccountHistory} from '@/core/foundation/api/records/gasAccount'
import {PARTIES} from '../../chain/parties'
import type {Endpoints} from '../Endpoint'
import {gasAccountCost} from '../sponsors/gasCosts'
import type {World} from '../World'

export function gasAccountEndpoints({chains, gasAccounts: accounts}: World): Endpoints {
  return {
    'GET /v1/gas_account/sign_text': args => ({text: accounts.signText(args.address('account_id'))}),
    'POST /v1/gas_account/login': async (args, login) => ({
      success: await accounts.logIn(args.address('account_id'), login),
    }),
    'POST /v1/gas_account/logout': (args, login) => {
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
      const entries = accounts.history(accounts.ownerOf(login, args.address('account_id')))
      const start = args.number('start', 0)
      const history_list = entries.slice(start, start + args.number('limit', 10))
      return {history_list, recharge_list: [], withdraw_list: [], pagination: {total: entries.length}}
    },
    'POST /v1/gas_account/check_txs': (args, login): GasAccountCheck => {
      const id = args.address('account_id')
      const {balance, no_register} = accounts.describe(login ? accounts.ownerOf(login, id) : id)
      const costs = args.records('tx_list').map(tx => {
        const chain = chains.find(chain => BigInt(chain.id) === tx.quantity('chainId'))
        return chain && gasAccountCost(chain, tx)
      })
      const sum = (part: keyof GasAccountCheck['gas_account_cost']) =>
        costs.reduce((total, cost) => total + (cost?.[part] ?? 0), 0)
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
