import {useQueries} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {formatGasUsdText} from '@/core/foundation/format/amounts'
import {toGasChange} from '@/core/gas/fees'
import {useActiveLogin} from '@/core/gasAccount/gasAccountSig'
import type {MiniApprovalGasState} from './directSignState'
import {atGas, checkBatch, isShortOfGas, pricedTxs, type SimulatedBatch, summedCostText} from './simulatedBatch'

type LevelFunds = Pick<MiniApprovalGasState, 'gasUsdList' | 'gasIsNotEnough' | 'gasAccountIsNotEnough'>

/** What each level of the market would cost, and who could pay that. A level whose check failed is left out. */
export function useLevelFunds(batch: SimulatedBatch, gasList: readonly GasLevel[], accountId: string): LevelFunds {
  const login = useActiveLogin()
  const levels = gasList
    .filter(({level}) => level !== 'custom')
    .map(gas => ({...gas, priced: atGas(batch, toGasChange(gas))}))

  const gasAccountIsNotEnough = useQueries({
    queries: levels.map(({level, priced}) => ({
      queryKey: ['level-funds', accountId, login?.key, level, pricedTxs(priced)],
      async queryFn() {
        const question = {sig: login?.sig ?? '', account_id: accountId, tx_list: pricedTxs(priced)}
        const {balance_is_enough, gas_account_cost} = await openapi.checkGasAccountTxs(question)
        const funds: [boolean, string] = [!balance_is_enough, formatGasUsdText(gas_account_cost.total_cost ?? 0)]
        return [level, funds] as const
      },
    })),
    combine: checks => Object.fromEntries(checks.flatMap(({data}) => (data ? [data] : []))),
  })

  return {
    gasAccountIsNotEnough,
    gasIsNotEnough: Object.fromEntries(levels.map(({level, priced}) => [level, isShortOfGas(checkBatch(priced))])),
    gasUsdList: Object.fromEntries(levels.map(({level, price}) => [level, summedCostText(batch, price)])),
  }
}
