import {expect, it} from 'vitest'
import {sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {judgeSample, SAMPLE_KINDS} from '@/core/actions/samples/judgeSample'
import {sampleToken} from '@/core/actions/samples/sampleAssets'
import {t} from '@/i18n'
import {localDetail} from '../detail/localDetail'
import {groupOf, recordOf} from '../detail/testGroup'
import {describeGroup} from '../rows/describeGroup'
import {keptPart} from './keptPart'
import {gasPriceOf} from './TransactionGroup'
import type {TxHistoryRecord} from './txRecords'

const ended = {isPending: false, isCompleted: true, completedAt: 1, gasUSDValue: 0.5}
const explain = {balance_change: sampleBalanceChange([sampleToken('DAI', 3)]), pre_exec_version: 'v1'}

function looksOf(record: TxHistoryRecord) {
  const group = groupOf(record)
  const row = describeGroup(group, t)
  return {row, detail: localDetail({group, category: row.type, t}, [])}
}

it.each(SAMPLE_KINDS)('%s looks the same once it has ended, in its row and in its detail', async kind => {
  const {actionData, requireData} = await judgeSample(kind)
  const record = recordOf({...ended, explain, action: {actionData, requiredData: requireData}})
  expect(looksOf(keptPart(record))).toEqual(looksOf(record))
})

it('a pending payment keeps all that was reviewed, and a cancellation the prices that it shows', async () => {
  const payment = recordOf({explain, action: {actionData: {}, requiredData: {id: '0x1'}}})
  expect(keptPart(payment)).toBe(payment)

  const facts = {id: '0x1', pendingTxs: [groupOf(payment)]}
  const {action, ...others} = keptPart({...payment, action: {actionData: {cancelTx: {}}, requiredData: facts}})
  const [replaced] = action?.requiredData?.pendingTxs ?? []
  expect(replaced?.txs.map(gasPriceOf)).toEqual([10e9])
  expect(JSON.stringify(replaced)).toBe('{"txs":[{"rawTx":{"gasPrice":"0x2540be400"}}]}')
  expect({...others, facts: action?.requiredData?.id}).toEqual({...others, explain, facts: '0x1'})
})
