// @vitest-environment happy-dom
import {act, cleanup, renderHook, waitFor} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {toGasChange} from '@/core/gas/fees'
import {fast} from '@/core/gas/testGas'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {alice, bob} from '@/core/provider/testRequests'
import {pretendAppState} from '@/platform/appState'
import {isGasUnknownAtom, useTellNoEstimate} from '../mini/directSignState'
import {AbortedDirectSubmitError, simulateError} from '../mini/miniErrors'
import {abandonMiniApproval, miniApprovalAtom} from '../mini/miniRequest'
import {agreeToCost} from '../mini/testPress'
import {isReviewInUseAtom} from '../review'
import {submitWayOf} from './submitBatch'
import {type BatchForm, useSubmitBatch} from './useSubmitBatch'

vi.mock('@/core/provider/inApp/sendRequest')

const held = () => getDefaultStore().get(miniApprovalAtom)
const txsOf = (value: string): ApiTx[] => [{chainId: 1, from: alice.address, value}]
const wishAtom = () => held()?.wish ?? expect.unreachable('nothing is prepared')
const holds = (value: string) => waitFor(() => expect(held()?.txs).toEqual(txsOf(value)))
const confirmed = () => waitFor(() => held()?.task ?? expect.unreachable('nothing is confirmed'))

afterEach(() => {
  cleanup()
  abandonMiniApproval()
  vi.resetAllMocks()
})

function openForm(form: Partial<BatchForm<string>> = {}) {
  const build = vi.fn(async (value: string) => txsOf(value))
  const {result, rerender} = renderQuery<string | undefined, ReturnType<typeof useSubmitBatch<string>>>(
    builtFrom => useSubmitBatch({account: alice, chain: CHAINS.ETH, builtFrom, build, shownOf: () => ({}), ...form}),
    '0x1',
  )
  return {build, type: rerender, submit: () => result.current.submit()}
}

function slowBuild() {
  let finish: (txs: ApiTx[]) => void = () => {}
  const building = new Promise<ApiTx[]>(resolve => {
    finish = resolve
  })
  return {build: () => building, finish: (value: string) => act(async () => finish(txsOf(value)))}
}

it.each([
  {type: KEYRING_TYPE.HdKeyring, isTestnet: false, allowsDirect: true, way: 'direct'},
  {type: KEYRING_TYPE.HdKeyring, isTestnet: false, allowsDirect: false, way: 'mini'},
  {type: KEYRING_TYPE.HdKeyring, isTestnet: true, allowsDirect: true, way: 'full'},
  {type: KEYRING_TYPE.LedgerKeyring, isTestnet: false, allowsDirect: true, way: 'mini'},
  {type: KEYRING_TYPE.GnosisKeyring, isTestnet: false, allowsDirect: true, way: 'full'},
])('$type goes the $way way (custom network: $isTestnet)', ({type, isTestnet, allowsDirect, way}) => {
  expect(submitWayOf(type, {...CHAINS.ETH, isTestnet}, allowsDirect)).toBe(way)
})

it('keeps only the batch of the newest values prepared, also after a change of the route', async () => {
  const {build, type} = openForm()
  await holds('0x1')
  const older = slowBuild()
  build.mockImplementationOnce(older.build)
  type('0x2')
  expect(held()).toBeUndefined()
  type('0x3')
  await older.finish('0x2')
  await holds('0x3')

  act(abandonMiniApproval)
  await holds('0x3')
  type(undefined)
  expect(held()).toBeUndefined()
})

describe('a form that stays open', () => {
  async function stayOpen() {
    vi.useFakeTimers({shouldAdvanceTime: true})
    onTestFinished(() => void vi.useRealTimers())
    openForm()
    await holds('0x1')
    const first = held()?.id
    return {isSame: () => held()?.id === first, isAnew: () => held() !== undefined && held()?.id !== first}
  }

  it('is prepared anew before its prices are too old to be signed unseen, but not under somebody who confirms', async () => {
    const form = await stayOpen()
    act(() => getDefaultStore().set(isReviewInUseAtom, true))
    await pass(4.5 * 60_000)
    expect(form.isSame()).toBe(true)
    act(() => getDefaultStore().set(isReviewInUseAtom, false))
    await waitFor(() => expect(form.isAnew()).toBe(true))
  })

  it('is prepared anew as soon as the phone wakes up, whose timers have slept too', async () => {
    const form = await stayOpen()
    act(() => pretendAppState('background'))
    vi.setSystemTime(Date.now() + 3 * 3_600_000)
    expect(form.isAnew()).toBe(false)
    act(() => pretendAppState('active'))
    await waitFor(() => expect(form.isAnew()).toBe(true))
  })
})

it('hands the gas that was chosen to the next batches of the same sender and chain, until the payment is out', async () => {
  const build = async (value: string) => txsOf(value)
  const {rerender, result} = renderQuery(
    ({value, ...sender}: {value: string; account: typeof alice; chain: Chain}) =>
      useSubmitBatch({...sender, builtFrom: value, build, shownOf: () => ({})}),
    {value: '0x1', account: alice, chain: CHAINS.ETH},
  )
  const chosen = () => getDefaultStore().get(wishAtom()).payer
  const choose = () => act(() => getDefaultStore().set(wishAtom(), {payer: 'gasAccount'}))
  await holds('0x1')
  choose()
  rerender({value: '0x2', account: alice, chain: CHAINS.ETH})
  await holds('0x2')
  expect(chosen()).toBe('gasAccount')

  rerender({value: '0x3', account: bob, chain: CHAINS.ETH})
  await holds('0x3')
  expect(chosen()).toBeUndefined()
  choose()
  rerender({value: '0x4', account: bob, chain: CHAINS.BSC})
  await holds('0x4')
  expect(chosen()).toBeUndefined()

  choose()
  await agreeToCost()
  const refused = result.current.submit()
  ;(await confirmed()).cancel('no')
  await act(() => refused)
  await holds('0x4')
  expect(chosen()).toBe('gasAccount')
  await agreeToCost()
  const lost = result.current.submit()
  ;(await confirmed()).cancel(new MaybeSentError('0xabc'))
  await act(() => lost)
  await holds('0x4')
  expect(chosen()).toBeUndefined()
})

it('prepares again when a change of the route takes the batch away before the next draw', async () => {
  const stop = getDefaultStore().sub(miniApprovalAtom, () => {
    stop()
    abandonMiniApproval()
  })
  openForm()
  await holds('0x1')
})

it('tells the gas line for as long as the values give no batch', async () => {
  const isGasUnknown = () => getDefaultStore().get(isGasUnknownAtom)
  const {type} = openForm({build: async value => (value === '0x1' ? [] : txsOf(value))})
  await waitFor(() => expect(isGasUnknown()).toBe(true))
  // The review of an earlier batch has failed too, and goes only now.
  renderHook(() => useTellNoEstimate(true)).unmount()
  expect(isGasUnknown()).toBe(true)
  type('0x2')
  expect(isGasUnknown()).toBe(false)
})

it('signs the review that was prepared, is frozen until that settles, and then builds anew', async () => {
  const {build, type, submit} = openForm()
  await holds('0x1')
  const id = held()?.id
  await agreeToCost()
  const [first, second] = [submit(), submit()]
  type('0x2')
  expect(await second).toEqual({status: 'ignored'})
  const task = await confirmed()
  expect(held()).toMatchObject({id, txs: txsOf('0x1')})
  type('0x1')

  build.mockClear()
  task.cancel('no')
  expect(await first).toEqual({status: 'failed', way: 'direct', error: 'no'})
  await holds('0x1')
  expect(build).toHaveBeenCalledOnce()
})

it.each([
  {reason: simulateError('reverted'), outcome: {status: 'sent', way: 'full', hash: 'full 0x1', input: '0x1'}},
  {reason: new MaybeSentError('0xabc'), outcome: {status: 'maybeSent', way: 'direct', hash: '0xabc', input: '0x1'}},
  {reason: new AbortedDirectSubmitError('abort'), outcome: {status: 'aborted'}},
])('after a $reason.name it is $outcome.status, with the values of the press', async ({reason, outcome}) => {
  const {type, submit} = openForm({sendInFull: async value => `full ${value}`})
  await agreeToCost()
  const submitting = submit()
  const task = await confirmed()
  type('0x2')
  task.cancel(reason)
  expect(await submitting).toEqual(outcome)
})

it.each([
  {batch: 'whose cost was not told before the press', isPriced: false, needsReview: false},
  {batch: 'of which the form has shown too little', isPriced: true, needsReview: true},
])('leaves a batch $batch to the full approval', async ({isPriced, needsReview}) => {
  const {submit} = openForm({sendInFull: async value => `full ${value}`, needsReview: () => needsReview})
  await holds('0x1')
  if (isPriced) await agreeToCost()
  expect(await submit()).toMatchObject({status: 'sent', way: 'full'})
})

it.each([
  {price: 'of a batch', value: '0x1'},
  {price: 'that was typed for an earlier batch', value: '0x2'},
])('signs nothing unseen at the gas price $price of hours ago', async ({value}) => {
  const {type, submit} = openForm({sendInFull: async value => `full ${value}`})
  await holds('0x1')
  const gas = toGasChange({...fast, level: 'custom'})
  act(() => getDefaultStore().set(wishAtom(), {gas, chosenAt: Date.now()}))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
  onTestFinished(() => void vi.useRealTimers())
  type(value)
  await holds(value)
  await agreeToCost()
  expect(await submit()).toMatchObject({status: 'sent', way: 'full'})
})

it.each([
  {form: 'that would open a sheet', allowsDirect: false, told: []},
  {form: 'that pays at the press', allowsDirect: true, told: [{title: 'Failed to Send'}]},
])('signs nothing when the person leaves a form $form while its batch is built', async ({allowsDirect, told}) => {
  getDefaultStore().set(lateEndingsAtom, [])
  const {build, finish} = slowBuild()
  const submitting = openForm({build, allowsDirect, ga: {category: 'Send'}}).submit()
  eventBus.emit(EVENT_ROUTE_CHANGE, {})
  await finish('0x1')
  expect(await submitting).toEqual({status: 'aborted'})
  expect(held()?.task).toBeUndefined()
  expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject(told)
})

it('gives up after two builds without a transaction', async () => {
  const build = vi.fn(async () => [])
  expect(await openForm({build, allowsDirect: false}).submit()).toMatchObject({status: 'unbuilt'})
  expect(build).toHaveBeenCalledTimes(2)
})

it('does not take an approval that may be out for the payment, and sends nothing behind it', async () => {
  vi.mocked(sendRequest).mockRejectedValue(new MaybeSentError('0xabc'))
  const account = {...alice, type: KEYRING_TYPE.WalletConnectKeyring}
  const {submit} = openForm({account, build: async value => [...txsOf('0x0'), ...txsOf(value)]})
  expect(await submit()).toMatchObject({status: 'failed', way: 'full'})
  expect(sendRequest).toHaveBeenCalledOnce()
})

it('opens no second approval for somebody who has left while the first was being pushed, and says so', async () => {
  getDefaultStore().set(lateEndingsAtom, [])
  let answer = (_hash: string) => {}
  vi.mocked(sendRequest).mockReturnValueOnce(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  const account = {...alice, type: KEYRING_TYPE.KeystoneKeyring}
  const build = async (value: string) => [...txsOf('0x0'), ...txsOf(value)]
  const submitting = openForm({account, build, ga: {category: 'Swap'}}).submit()
  await waitFor(() => expect(sendRequest).toHaveBeenCalledOnce())
  // The lock does so too.
  eventBus.emit(EVENT_ROUTE_CHANGE, {})
  answer('0xabc')
  expect(await submitting).toMatchObject({status: 'failed', way: 'full'})
  expect(sendRequest).toHaveBeenCalledOnce()
  expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject([
    {title: 'Failed to Swap', text: expect.stringMatching(/approval/)},
  ])
})
